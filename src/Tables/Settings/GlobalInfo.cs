namespace Vantor.Data.Scheme.Info;

/// <summary>Numbers and names that hold for the whole game and that no table changes.</summary>
public static class GlobalInfo
{
    public const int SearchMin = 5;
    public const int SearchMax = 1;
    public const int SearchRange = 50;
    public const int IslandSpeed = 100;
    public const int TransferTime = 3000;
    public const int ViewableRange = 10;
    public const int ConsumeSoldier = 5;
    public const int ConsumeBoss = 20;
    public const int KillRem1 = 5;
    public const int KillRem2 = 20;
    public const int KillRem3 = 15;
    public const int Spacing = 2;
    public const int RebornCd = 10000;
    public const int RebornAdd = 5000;
    public const int RebornMax = 60000;
    public const int ItemMax = 9999;
    public const int TeamRange = 1000;
    public const int AttackRange = 4;
    public const int ChangeNameCard = 111;
    /// <summary>The item that a new name costs.</summary>
    public const int RenamingConsumption = 136;
    /// <summary>Days between two new names.</summary>
    public const int RenamingInterval = 3;
    /// <summary>Gems for answering the survey.</summary>
    public const int LinkReward = 50;
    public const int BreakLv = 0;
    public const int LineMax = 2000;
    public const int AttackDirection = 5;
    public const int SevenDayQueueExpansion = 21;
    /// <summary>Gems for binding the account.</summary>
    public const int AccountBindingAward = 30;
    public const int ClimbingTowerTime = 3000;
    /// <summary>Up to this level a hero is reset for free.</summary>
    public const int HeroFreeLv = 60;
    public const int PvpOutTimes = 60;
    /// <summary>Players in a match of the borderland.</summary>
    public const int PvpCount = 5;
    public const int ApplyExpires = 86400;
    public const int FriendCount = 100;
    public const int FriendInformationCount = 800;
    public const int FriendInformationTime = 50;
    public const int FrinedGiftRefresh = 1;
    /// <summary>How often a day friendship points can be collected.</summary>
    public const int FrinedReceiveNum = 10;
    /// <summary>A resource and the points that one collection brings.</summary>
    public const string FrinedReceivePoint = "13,5";
    public const int FrinedHelpNum = 10;
    public const int FrinedHelpTimeOnce = 600;
    public const int FriendHelpGetNum = 10;
    /// <summary>A resource and the points that helping a friend brings.</summary>
    public const string FrinedHelpGetPoint = "13,5";
    public const int FrinedHelpRefresh = 1;
    public const int FrinedHelpLimit = 9999;
    public const int FrinedHelpTime = 100;
    public const int FrinedHelpTimeMin = 600;
    public const int FrinedHelpTimeMax = 1200;
    public const int SMailLimit = 100;
    public const int UnionMailLimit = 100;
    public const int BRMailLimit = 100;
    /// <summary>Seconds, like the other times after which mail is deleted.</summary>
    public const int MailAutoDelete = 2592000;
    public const int ReadMailAutoDelete = 1209600;
    public const int SurveyCooldown = 10;
    public const int SurveyFeedbackLimit = 10;
    public const int UnionMailRank = 3;
    public const int BRMailAutoDelete = 691200;
    public const int LootAttackWonId = 30001;
    public const int LootAttackLostId = 30002;
    public const int LootDefenseWonId = 30003;
    public const int LootDefenseLostId = 30004;
    /// <summary>Seconds for which a plundered base is safe.</summary>
    public const int LootProtectTime = 21600;
    public const int LootLockTime = 120;
    public const int UnionMailTitleLimit = 40;
    public const int UnionMailContentLimit = 200;
    public const int LootStageFlag = 0;
    /// <summary>Gold for one gem.</summary>
    public const int GoldExchangeRate = 30;
    /// <summary>Crystal for one gem.</summary>
    public const int PebbleExchangeRate = 20;
    /// <summary>Green stone for one gem.</summary>
    public const int StoneGreenExchangeRate = 1;
    /// <summary>Map files: the world map, the guild boss's map, and further down the borderland and the guild hunt.</summary>
    public const string MainHomeScene = "Area.txt";
    public const string GuildScene = "GuildBoss.txt";
    public const string GuildBossPoint = "98,69";
    /// <summary>Seconds between two looks at the chat while its screen is closed.</summary>
    public const int ChatTime = 5;
    public const int TreasureTip = 21600;
    public const int GuideId = 1006;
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
    public const int QuestVer = 1;
    public const int HeroNum = 5;
    public const int PowerRate = 10000;
    public const string PVPMapScene = "PVPMap.txt";
    public const string GuildHuntScene = "GuildHunt.txt";
    /// <summary>The guide at whose end the tutorial's monsters leave the map.</summary>
    public const int KillGuideFlag = 1010;
    /// <summary>The guide at whose start the tutorial's monsters appear.</summary>
    public const int GuideFlag = 2004;
    /// <summary>The tutorial's monsters: which, around which cell, how far from it, and how many.</summary>
    public const int GuideMonster = 1007;
    public const string MonsterPos = "100,75";
    public const int Factor_1 = 2500;
    public const int Factor_2 = 1000000;
    public const int Factor_3 = 250000;
    public const int IncreaseIndex = 15000;
    public const int BackList1 = 10;
    public const int MonsterRange = 2;
    public const int MonsterNum = 1;
    /// <summary>1 opens the activity centre after the first free draw.</summary>
    public const int AutoTips = 1;
    public const string EquipmentLevelUpGoldCost = "2,1000";
    public const int HighTransformedProps = 158;
    public const int MediumTransformedProps = 157;
    public const int LowTransformedProps = 156;
    public const int GuideDungeon1 = 9998;
    public const int GuideDungeon2 = 9997;
    /// <summary>Points of a plunder season from which the player may be asked to rate the app.</summary>
    public const int ArenaPointTime = 110;
    public const int GuildInviteTemplateId = 40007;
    public const int GuildInviteNeedRank = 2;
    public const int BattleScenceAudioDistance = 0;
    public const int PlunderArenaProTime = 14400;
    public const int PlunderArenaAwardLimit = 4;
    public const int PlunderArenaMark = 1;
    public const int PlunderArenaMeanwhile = 1;
    /// <summary>Seconds of waiting for a box that one gem buys.</summary>
    public const int PlunderArenaGemTime = 300;
    public const int PlunderArenaSeasonAward = 80001;
    public const int DiamondLegend = 350;
    public const int DiamondLegendDragon = 50;
}
