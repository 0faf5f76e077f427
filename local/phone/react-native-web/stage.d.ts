export interface AlertButton {
    text?: string;
    style?: 'default' | 'cancel' | 'destructive';
    onPress?(): void;
}

export interface Stage {
    modules: Record<string, unknown>;
    backListeners: (() => boolean | null | undefined)[];
    pressBack(): boolean;
    exitApp(): void;
    alert(title: string, message?: string, buttons?: AlertButton[], options?: { cancelable?: boolean }): void;
    share(content: { message?: string; title?: string; url?: string }): Promise<{ action: string }>;
    openURL(url: string): Promise<void>;
}

export const stage: Stage;
