/**
 * Makes a readable room name by drawing one word from each of four lists and joining them in
 * order. Each line is split at its blanks once, when the module loads. Every list holds 64 words,
 * which gives 64 × 64 × 64 × 64 = 16,777,216 combinations. No separator is added, so the capital
 * at the start of each word marks where it begins.
 */
const WORDS = [
    // What a room is like, who is in it, what they do, and how.
    'Able Amber Bold Brave Bright Busy Calm Clever Curious Eager Early Fair Fancy Fast Fresh Friendly Gentle Giant Glad Golden Grand Happy Honest Jolly Keen Kind Late Light Little Lucky Mellow Merry Mighty Modern Neat Noble Polite Proud Quick Quiet Rapid Ready Royal Sharp Shiny Silent Silver Simple Smart Smooth Snowy Spicy Steady Strong Sunny Swift Tidy Tiny Vivid Warm Wild Wise Witty Young',
    'Acorns Artists Badgers Bakers Beavers Bridges Builders Camels Captains Cellists Clouds Comets Cooks Cranes Dancers Divers Dolphins Drummers Falcons Farmers Foxes Gardens Geese Giraffes Hedgehogs Herons Islands Kites Lanterns Lemons Lions Llamas Maples Marbles Meadows Mountains Nurses Oceans Otters Owls Painters Pandas Penguins Pilots Planets Poets Ponies Rabbits Ravens Rivers Robots Sailors Singers Sparrows Spiders Teachers Tigers Trains Turtles Violins Walnuts Whales Wizards Zebras',
    'Answer Arrive Bake Balance Borrow Bounce Build Carry Catch Celebrate Climb Collect Cook Count Cross Cycle Dance Deliver Discover Draw Dream Explore Float Fly Follow Gather Giggle Greet Guess Hike Hum Imagine Invent Jog Juggle Jump Knit Laugh Learn Listen March Measure Meet Paint Plan Play Polish Practise Race Read Repair Rest Sail Share Sing Skate Sketch Solve Swim Travel Wander Wave Whisper Write',
    'Abroad Again Ahead Alone Aloud Always Apart Around Away Below Boldly Brightly Calmly Carefully Clearly Closely Daily Early Easily Elegantly Everywhere Fairly Finally Forever Freely Gently Gladly Happily Honestly Indoors Instantly Kindly Later Lightly Loudly Merrily Nearby Neatly Nicely Often Openly Outdoors Patiently Perfectly Politely Proudly Quickly Quietly Rarely Safely Silently Slowly Smoothly Softly Soon Steadily Together Today Tomorrow Twice Upstairs Warmly Weekly Wisely'
].map(line => line.split(' '));

/**
 * One random 32-bit number is reduced to an index: 130 % 64 = 2 gives "Bold" from the first list.
 * Since 64 divides 2^32, each word is equally likely; a list of 60 would slightly favour its first
 * words. An empty list would give undefined.
 */
const pick = (words: string[]) => words[crypto.getRandomValues(new Uint32Array(1))[0] % words.length];

/** A new room's name, such as "BraveOttersPaintTogether": easy to say, and one of 16 million. */
export const generateRoomWithoutSeparator = (): string => WORDS.map(pick).join('');
