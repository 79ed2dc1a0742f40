namespace Vantor.Data.Scheme.Info;

/// <summary>Numbers and names that hold for the whole game and that no table changes.</summary>
public static class GlobalInfo
{
    /// <summary>Search for raid targets, lower bound.</summary>
    public const int SearchMin = 5;
    /// <summary>Search for raid targets, upper bound.</summary>
    public const int SearchMax = 1;
    /// <summary>Search for raid targets, range.</summary>
    public const int SearchRange = 50;
    /// <summary>March speed of an island.</summary>
    public const int IslandSpeed = 100;
    /// <summary>Milliseconds of a jump.</summary>
    public const int TransferTime = 3000;
    /// <summary>Cells that an island sees.</summary>
    public const int ViewableRange = 10;
    /// <summary>Price of soldiers in a battle.</summary>
    public const int ConsumeSoldier = 5;
    /// <summary>Price of a boss in a battle.</summary>
    public const int ConsumeBoss = 20;
    /// <summary>Energy for a kill, kind 1.</summary>
    public const int KillRem1 = 5;
    /// <summary>Energy for a kill, kind 2.</summary>
    public const int KillRem2 = 20;
    /// <summary>Energy for a kill, kind 3.</summary>
    public const int KillRem3 = 15;
    /// <summary>Cells between islands.</summary>
    public const int Spacing = 2;
    /// <summary>Milliseconds until a fallen hero is back.</summary>
    public const int RebornCd = 10000;
    /// <summary>Milliseconds added for each further fall.</summary>
    public const int RebornAdd = 5000;
    /// <summary>Milliseconds at most.</summary>
    public const int RebornMax = 60000;
    /// <summary>Most pieces of one item.</summary>
    public const int ItemMax = 9999;
    /// <summary>Distance within which members can follow.</summary>
    public const int TeamRange = 1000;
    /// <summary>Cells; an island further away marches up first.</summary>
    public const int AttackRange = 4;
    public const int ChangeNameCard = 111;
    /// <summary>The item that a new name costs.</summary>
    public const int RenamingConsumption = 136;
    /// <summary>Days between two new names.</summary>
    public const int RenamingInterval = 3;
    /// <summary>Gems for answering the survey.</summary>
    public const int LinkReward = 50;
    /// <summary>First breakthrough.</summary>
    public const int BreakLv = 0;
    /// <summary>Longest march line.</summary>
    public const int LineMax = 2000;
    /// <summary>Number that stands for no chosen side.</summary>
    public const int AttackDirection = 5;
    /// <summary>First days' gift of a builder.</summary>
    public const int SevenDayQueueExpansion = 21;
    /// <summary>Gems for binding the account.</summary>
    public const int AccountBindingAward = 30;
    /// <summary>Milliseconds between rounds of the homeland defence.</summary>
    public const int ClimbingTowerTime = 3000;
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
    /// <summary>Most stored messages with friends.</summary>
    public const int FriendInformationCount = 800;
    /// <summary>Days that they are kept.</summary>
    public const int FriendInformationTime = 50;
    /// <summary>Hour at which gifts start anew.</summary>
    public const int FrinedGiftRefresh = 1;
    /// <summary>How often a day friendship points can be collected.</summary>
    public const int FrinedReceiveNum = 10;
    /// <summary>A resource and the points that one collection brings.</summary>
    public const string FrinedReceivePoint = "13,5";
    /// <summary>Helps to give each day.</summary>
    public const int FrinedHelpNum = 10;
    /// <summary>Seconds that one help saves.</summary>
    public const int FrinedHelpTimeOnce = 600;
    /// <summary>Helps to receive each day.</summary>
    public const int FriendHelpGetNum = 10;
    /// <summary>A resource and the points that helping a friend brings.</summary>
    public const string FrinedHelpGetPoint = "13,5";
    /// <summary>Hour at which helps start anew.</summary>
    public const int FrinedHelpRefresh = 1;
    /// <summary>Most helps in all.</summary>
    public const int FrinedHelpLimit = 9999;
    /// <summary>Share of the time saved, in hundredths of a percent.</summary>
    public const int FrinedHelpTime = 100;
    /// <summary>Seconds, least.</summary>
    public const int FrinedHelpTimeMin = 600;
    /// <summary>Seconds, most.</summary>
    public const int FrinedHelpTimeMax = 1200;
    /// <summary>System mails kept.</summary>
    public const int SMailLimit = 100;
    /// <summary>Guild mails kept.</summary>
    public const int UnionMailLimit = 100;
    /// <summary>Battle reports kept.</summary>
    public const int BRMailLimit = 100;
    /// <summary>Seconds, like the other times after which mail is deleted.</summary>
    public const int MailAutoDelete = 2592000;
    /// <summary>Seconds until a read mail is deleted.</summary>
    public const int ReadMailAutoDelete = 1209600;
    /// <summary>Seconds between two guild surveys.</summary>
    public const int SurveyCooldown = 10;
    /// <summary>Most answers of a guild survey.</summary>
    public const int SurveyFeedbackLimit = 10;
    /// <summary>Lowest guild rank that may write guild mail.</summary>
    public const int UnionMailRank = 3;
    /// <summary>Seconds until a battle report is deleted.</summary>
    public const int BRMailAutoDelete = 691200;
    public const int LootAttackWonId = 30001;
    public const int LootAttackLostId = 30002;
    public const int LootDefenseWonId = 30003;
    public const int LootDefenseLostId = 30004;
    /// <summary>Seconds for which a plundered base is safe.</summary>
    public const int LootProtectTime = 21600;
    /// <summary>Seconds that a target stays reserved.</summary>
    public const int LootLockTime = 120;
    public const int UnionMailTitleLimit = 40;
    public const int UnionMailContentLimit = 200;
    /// <summary>Stage that opens raids.</summary>
    public const int LootStageFlag = 0;
    /// <summary>Gold for one gem.</summary>
    public const int GoldExchangeRate = 30;
    /// <summary>Crystal for one gem.</summary>
    public const int PebbleExchangeRate = 20;
    /// <summary>Green stone for one gem.</summary>
    public const int StoneGreenExchangeRate = 1;
    /// <summary>Map files: the world map, the guild boss's map, and further down the borderland and the guild hunt.</summary>
    public const string MainHomeScene = "Area.txt";
    /// <summary>Map file of the guild boss.</summary>
    public const string GuildScene = "GuildBoss.txt";
    /// <summary>Cell of the guild boss.</summary>
    public const string GuildBossPoint = "98,69";
    /// <summary>Seconds between two looks at the chat while its screen is closed.</summary>
    public const int ChatTime = 5;
    /// <summary>Seconds of collecting after which the expedition box calls.</summary>
    public const int TreasureTip = 21600;
    public const int GuideId = 1006;
    /// <summary>Core level from which the expansion arrow is hidden.</summary>
    public const int ArrowLv = 15;
    /// <summary>Gems for resetting a hero above that level.</summary>
    public const int HeroLvReset = 100;
    public const int FirstQuest = 102001;
    public const int FirstRewardOrder = 1001;
    public const int QuestArrow = 100206;
    /// <summary>The player level from which the menu of the main screen opens.</summary>
    public const int MainArrow = 2;
    /// <summary>Gems for rating the app.</summary>
    public const int LinkReward2 = 30;
    /// <summary>Version of the quest data.</summary>
    public const int QuestVer = 1;
    /// <summary>Heroes in a line-up.</summary>
    public const int HeroNum = 5;
    /// <summary>Divisor of power factors.</summary>
    public const int PowerRate = 10000;
    /// <summary>Map file of the Borderland.</summary>
    public const string PVPMapScene = "PVPMap.txt";
    /// <summary>Map file of the guild hunt.</summary>
    public const string GuildHuntScene = "GuildHunt.txt";
    /// <summary>The guide at whose end the tutorial's monsters leave the map.</summary>
    public const int KillGuideFlag = 1010;
    /// <summary>The guide at whose start the tutorial's monsters appear.</summary>
    public const int GuideFlag = 2004;
    /// <summary>The tutorial's monsters: which, around which cell, how far from it, and how many.</summary>
    public const int GuideMonster = 1007;
    /// <summary>Cell around which the tutorial monsters stand.</summary>
    public const string MonsterPos = "100,75";
    public const int Factor_1 = 2500;
    public const int Factor_2 = 1000000;
    public const int Factor_3 = 250000;
    public const int IncreaseIndex = 15000;
    /// <summary>Opponents not offered again at once.</summary>
    public const int BackList1 = 10;
    public const int MonsterRange = 2;
    /// <summary>Tutorial monsters.</summary>
    public const int MonsterNum = 1;
    /// <summary>1 opens the activity centre after the first free draw.</summary>
    public const int AutoTips = 1;
    /// <summary>Experience, gold.</summary>
    public const string EquipmentLevelUpGoldCost = "2,1000";
    public const int HighTransformedProps = 158;
    public const int MediumTransformedProps = 157;
    public const int LowTransformedProps = 156;
    public const int GuideDungeon1 = 9998;
    public const int GuideDungeon2 = 9997;
    /// <summary>Points of a plunder season from which the player may be asked to rate the app.</summary>
    public const int ArenaPointTime = 110;
    public const int GuildInviteTemplateId = 40007;
    /// <summary>Lowest guild rank that may invite.</summary>
    public const int GuildInviteNeedRank = 2;
    /// <summary>Distance of the listener in a battle.</summary>
    public const int BattleScenceAudioDistance = 0;
    /// <summary>Seconds of protection.</summary>
    public const int PlunderArenaProTime = 14400;
    /// <summary>Places for boxes.</summary>
    public const int PlunderArenaAwardLimit = 4;
    /// <summary>Raid season is open.</summary>
    public const int PlunderArenaMark = 1;
    /// <summary>Boxes that open at a time.</summary>
    public const int PlunderArenaMeanwhile = 1;
    /// <summary>Seconds of waiting for a box that one gem buys.</summary>
    public const int PlunderArenaGemTime = 300;
    public const int PlunderArenaSeasonAward = 80001;
    /// <summary>Factor on the odds of the chosen race.</summary>
    public const int DiamondLegend = 350;
    /// <summary>The same factor for race 5.</summary>
    public const int DiamondLegendDragon = 50;
}
