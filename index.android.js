import './features/app/entry';
