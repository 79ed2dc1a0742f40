namespace Vantor.Data.Scheme.Info;

/// <summary>Constants that apply to the whole game and don't come from a table.</summary>
public static partial class GlobalInfo
{
    /// <summary>Maximum number of pieces of one item that can be used or sold at once.</summary>
    public const int ItemMax = 9999;
    /// <summary>Maximum distance for attacking another island, in cells. From farther away, the player's island moves closer first.</summary>
    public const int AttackRange = 4;
    /// <summary>Id of the item that a change of the player's name costs.</summary>
    public const int RenamingConsumption = 136;
    /// <summary>Number of days that must pass between two changes of the player's name.</summary>
    public const int RenamingInterval = 3;
    /// <summary>Gems for answering the survey.</summary>
    public const int LinkReward = 50;
    /// <summary>Gems for linking an account.</summary>
    public const int AccountBindingAward = 30;
    /// <summary>The highest level at which a hero can be reset for free.</summary>
    public const int HeroFreeLv = 60;
    /// <summary>Seconds after which the search for opponents in the borderland, a map where players fight each other, is cancelled.</summary>
    public const int PvpOutTimes = 60;
    /// <summary>Number of players who meet in the borderland, as a chat message says it. The server has its own number.</summary>
    public const int PvpCount = 5;
    /// <summary>Seconds until a friend request expires.</summary>
    public const int ApplyExpires = 86400;
    /// <summary>Maximum number of friends.</summary>
    public const int FriendCount = 100;
    /// <summary>Hour of the day at which the daily gifts between friends are reset.</summary>
    public const int FrinedGiftRefresh = 1;
    /// <summary>Number of times per day that a player can collect friendship points.</summary>
    public const int FrinedReceiveNum = 10;
    /// <summary>The friendship points for one collection, as "resource type,amount".</summary>
    public const string FrinedReceivePoint = "13,5";
    /// <summary>Number of times per day that a player can help friends, which shortens an upgrade of a friend's building.</summary>
    public const int FrinedHelpNum = 10;
    /// <summary>Number of times per day that a player can receive help from friends.</summary>
    public const int FriendHelpGetNum = 10;
    /// <summary>The friendship points for helping a friend, as "resource type,amount".</summary>
    public const string FrinedHelpGetPoint = "13,5";
    /// <summary>
    /// Share of an upgrade's remaining time that a friend's help saves, in ten-thousandths.
    /// <see cref="FrinedHelpTimeMin"/> and <see cref="FrinedHelpTimeMax"/> limit the result.
    /// </summary>
    public const int FrinedHelpTime = 100;
    /// <summary>Minimum number of seconds that a friend's help saves.</summary>
    public const int FrinedHelpTimeMin = 600;
    /// <summary>Maximum number of seconds that a friend's help saves.</summary>
    public const int FrinedHelpTimeMax = 1200;
    /// <summary>Maximum number of mails of one type in the mailbox: system mails, guild mails or battle reports.</summary>
    public const int SMailLimit = 100;
    /// <summary>The number that the mailbox shows as the limit for guild mails. The real limit is <see cref="SMailLimit"/>.</summary>
    public const int UnionMailLimit = 100;
    /// <summary>The number that the mailbox shows as the limit for battle reports. The real limit is <see cref="SMailLimit"/>.</summary>
    public const int BRMailLimit = 100;
    /// <summary>Seconds until a mail is deleted if it is unread or has unclaimed gifts.</summary>
    public const int MailAutoDelete = 2592000;
    /// <summary>Seconds until a read mail without unclaimed gifts is deleted.</summary>
    public const int ReadMailAutoDelete = 1209600;
    /// <summary>The lowest guild rank that can write guild mails. Rank 1 is the leader, 5 a simple member.</summary>
    public const int UnionMailRank = 3;
    /// <summary>Seconds until a battle report is deleted.</summary>
    public const int BRMailAutoDelete = 691200;
    /// <summary>Seconds for which a raided island is protected from further raids.</summary>
    public const int LootProtectTime = 21600;
    /// <summary>Maximum number of characters in the title of a guild mail.</summary>
    public const int UnionMailTitleLimit = 40;
    /// <summary>Maximum number of characters in the text of a guild mail.</summary>
    public const int UnionMailContentLimit = 200;
    /// <summary>Amount of gold that one gem buys.</summary>
    public const int GoldExchangeRate = 30;
    /// <summary>Amount of crystal that one gem buys.</summary>
    public const int PebbleExchangeRate = 20;
    /// <summary>Number of green stones that one gem buys. They open slots of the resonance crystal.</summary>
    public const int StoneGreenExchangeRate = 1;
    /// <summary>Map file of the world map.</summary>
    public const string MainHomeScene = "Area.txt";
    /// <summary>Map file of the guild boss.</summary>
    public const string GuildScene = "GuildBoss.txt";
    /// <summary>Seconds between two requests for new chat messages while the chat panel is closed.</summary>
    public const int ChatTime = 5;
    /// <summary>Seconds after which the game reminds the player to collect the idle rewards of the expedition.</summary>
    public const int TreasureTip = 21600;
    /// <summary>Id of the guide about hero camps. Players who have seen this part of the tutorial can be asked to agree to the terms.</summary>
    public const int GuideId = 1006;
    /// <summary>Below this core level, counted from 1, an arrow beside the buildings shows that the island can still grow.</summary>
    public const int ArrowLv = 15;
    /// <summary>Price for resetting a hero above <see cref="HeroFreeLv"/>, in gems.</summary>
    public const int HeroLvReset = 100;
    /// <summary>The player level from which the menu of the main screen can be folded.</summary>
    public const int MainArrow = 2;
    /// <summary>Gems for rating the game.</summary>
    public const int LinkReward2 = 30;
    /// <summary>Maximum number of heroes in a line-up for the showdown arena.</summary>
    public const int HeroNum = 5;
    /// <summary>Stands for 100% in the bonuses to power (PowC) that heroes, breakthroughs and runes have.</summary>
    public const int PowerRate = 10000;
    /// <summary>Map file of the borderland.</summary>
    public const string PVPMapScene = "PVPMap.txt";
    /// <summary>Map file of the guild hunt.</summary>
    public const string GuildHuntScene = "GuildHunt.txt";
    /// <summary>Id of the guide at whose end the tutorial's monsters disappear from the map.</summary>
    public const int KillGuideFlag = 1010;
    /// <summary>Id of the guide at whose start the tutorial's monsters appear on the map.</summary>
    public const int GuideFlag = 2004;
    /// <summary>NPC id of the tutorial's monsters.</summary>
    public const int GuideMonster = 1007;
    /// <summary>The cell around which the tutorial's monsters stand, as "x,y".</summary>
    public const string MonsterPos = "100,75";
    /// <summary>Maximum distance of the tutorial's monsters from <see cref="MonsterPos"/>, in cells.</summary>
    public const int MonsterRange = 2;
    /// <summary>Number of the tutorial's monsters.</summary>
    public const int MonsterNum = 1;
    /// <summary>1 if the event centre opens after the player's first free draw.</summary>
    public const int AutoTips = 1;
    /// <summary>Points of a raid season from which the player can be asked to rate the game.</summary>
    public const int ArenaPointTime = 110;
    /// <summary>Id of the template for mails with which guilds invite players.</summary>
    public const int GuildInviteTemplateId = 40007;
    /// <summary>The lowest guild rank that can invite players. Rank 1 is the leader, 5 a simple member.</summary>
    public const int GuildInviteNeedRank = 2;
    /// <summary>Maximum number of reward boxes, from raids and the Peak Arena, that a player can have.</summary>
    public const int PlunderArenaAwardLimit = 4;
    /// <summary>Seconds of waiting for a reward box that one gem saves.</summary>
    public const int PlunderArenaGemTime = 300;
    /// <summary>Added to the weight of heroes of the race that the player chooses in the legend event. Heroes with more weight are drawn more often.</summary>
    public const int DiamondLegend = 350;
    /// <summary>Weight added instead of <see cref="DiamondLegend"/> if the player chooses the star race.</summary>
    public const int DiamondLegendDragon = 50;
}
