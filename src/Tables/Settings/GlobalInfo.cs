namespace Vantor.Data.Scheme.Info;

/// <summary>Numbers and names that hold for the whole game and that no table changes.</summary>
public static partial class GlobalInfo
{
    /// <summary>Most pieces of one item that are used or sold at once.</summary>
    public const int ItemMax = 9999;
    /// <summary>Cells; an island further away marches up first.</summary>
    public const int AttackRange = 4;
    /// <summary>The item that a new name costs.</summary>
    public const int RenamingConsumption = 136;
    /// <summary>Days between two new names.</summary>
    public const int RenamingInterval = 3;
    /// <summary>Gems for answering the survey.</summary>
    public const int LinkReward = 50;
    /// <summary>Gems for binding the account.</summary>
    public const int AccountBindingAward = 30;
    /// <summary>Up to this level a hero is reset for free.</summary>
    public const int HeroFreeLv = 60;
    /// <summary>Seconds to wait for a Borderland battle.</summary>
    public const int PvpOutTimes = 60;
    /// <summary>Players in a match of the borderland.</summary>
    public const int PvpCount = 5;
    /// <summary>Seconds until a friend request expires.</summary>
    public const int ApplyExpires = 86400;
    /// <summary>Most friends.</summary>
    public const int FriendCount = 100;
    /// <summary>Hour at which gifts start anew.</summary>
    public const int FrinedGiftRefresh = 1;
    /// <summary>How often a day friendship points can be collected.</summary>
    public const int FrinedReceiveNum = 10;
    /// <summary>A resource and the points that one collection brings.</summary>
    public const string FrinedReceivePoint = "13,5";
    /// <summary>Helps to give each day.</summary>
    public const int FrinedHelpNum = 10;
    /// <summary>Helps to receive each day.</summary>
    public const int FriendHelpGetNum = 10;
    /// <summary>A resource and the points that helping a friend brings.</summary>
    public const string FrinedHelpGetPoint = "13,5";
    /// <summary>Ten-thousandths of the time left that one help saves, within the next two.</summary>
    public const int FrinedHelpTime = 100;
    /// <summary>Seconds that it saves at least.</summary>
    public const int FrinedHelpTimeMin = 600;
    /// <summary>Seconds that it saves at most.</summary>
    public const int FrinedHelpTimeMax = 1200;
    /// <summary>System mails kept.</summary>
    public const int SMailLimit = 100;
    /// <summary>Guild mails kept.</summary>
    public const int UnionMailLimit = 100;
    /// <summary>Battle reports kept.</summary>
    public const int BRMailLimit = 100;
    /// <summary>Seconds until a mail is deleted that nobody has read, or whose gifts wait.</summary>
    public const int MailAutoDelete = 2592000;
    /// <summary>Seconds until a read mail is deleted.</summary>
    public const int ReadMailAutoDelete = 1209600;
    /// <summary>Lowest guild rank that may write guild mail.</summary>
    public const int UnionMailRank = 3;
    /// <summary>Seconds until a battle report is deleted.</summary>
    public const int BRMailAutoDelete = 691200;
    /// <summary>Seconds for which a plundered base is safe.</summary>
    public const int LootProtectTime = 21600;
    /// <summary>Letters of a guild mail's title.</summary>
    public const int UnionMailTitleLimit = 40;
    /// <summary>Letters of its text.</summary>
    public const int UnionMailContentLimit = 200;
    /// <summary>Gold for one gem.</summary>
    public const int GoldExchangeRate = 30;
    /// <summary>Crystal for one gem.</summary>
    public const int PebbleExchangeRate = 20;
    /// <summary>Green stone for one gem.</summary>
    public const int StoneGreenExchangeRate = 1;
    /// <summary>Map file of the world map.</summary>
    public const string MainHomeScene = "Area.txt";
    /// <summary>Map file of the guild boss.</summary>
    public const string GuildScene = "GuildBoss.txt";
    /// <summary>Seconds between two looks at the chat while its screen is closed.</summary>
    public const int ChatTime = 5;
    /// <summary>Seconds of collecting after which the expedition box calls.</summary>
    public const int TreasureTip = 21600;
    /// <summary>The guide after which the player is asked whether he agrees to the terms.</summary>
    public const int GuideId = 1006;
    /// <summary>Core level from which the expansion arrow is hidden.</summary>
    public const int ArrowLv = 15;
    /// <summary>Gems for resetting a hero above that level.</summary>
    public const int HeroLvReset = 100;
    /// <summary>The player level from which the menu of the main screen opens.</summary>
    public const int MainArrow = 2;
    /// <summary>Gems for rating the app.</summary>
    public const int LinkReward2 = 30;
    /// <summary>Heroes in a line-up of the showdown.</summary>
    public const int HeroNum = 5;
    /// <summary>What the shares of power (PowC) of heroes, breaks and runes are divided by.</summary>
    public const int PowerRate = 10000;
    /// <summary>Map file of the Borderland.</summary>
    public const string PVPMapScene = "PVPMap.txt";
    /// <summary>Map file of the guild hunt.</summary>
    public const string GuildHuntScene = "GuildHunt.txt";
    /// <summary>The guide at whose end the tutorial's monsters leave the map.</summary>
    public const int KillGuideFlag = 1010;
    /// <summary>The guide at whose start the tutorial's monsters appear.</summary>
    public const int GuideFlag = 2004;
    /// <summary>The person of the map who is the tutorial's monster.</summary>
    public const int GuideMonster = 1007;
    /// <summary>The cell around which they stand.</summary>
    public const string MonsterPos = "100,75";
    /// <summary>Cells from there to the farthest.</summary>
    public const int MonsterRange = 2;
    /// <summary>How many there are.</summary>
    public const int MonsterNum = 1;
    /// <summary>1 opens the activity centre after the first free draw.</summary>
    public const int AutoTips = 1;
    /// <summary>Points of a plunder season from which the player may be asked to rate the app.</summary>
    public const int ArenaPointTime = 110;
    public const int GuildInviteTemplateId = 40007;
    /// <summary>Lowest guild rank that may invite.</summary>
    public const int GuildInviteNeedRank = 2;
    /// <summary>Places for the boxes of raids.</summary>
    public const int PlunderArenaAwardLimit = 4;
    /// <summary>Seconds of waiting for a box that one gem buys.</summary>
    public const int PlunderArenaGemTime = 300;
    /// <summary>Factor on the odds of the chosen race.</summary>
    public const int DiamondLegend = 350;
    /// <summary>The same factor for race 5.</summary>
    public const int DiamondLegendDragon = 50;
}
