namespace Vantor.Data.Scheme.Info;

/// <content>No rule reads these, whatever their names promise: changing one changes nothing. Whoever needs such a number takes it from here, and moves it over.</content>
public static partial class GlobalInfo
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
    /// <summary>Distance within which members can follow.</summary>
    public const int TeamRange = 1000;
    public const int ChangeNameCard = 111;
    /// <summary>First breakthrough.</summary>
    public const int BreakLv = 0;
    /// <summary>Longest march line.</summary>
    public const int LineMax = 2000;
    /// <summary>Number that stands for no chosen side.</summary>
    public const int AttackDirection = 5;
    /// <summary>First days' gift of a builder.</summary>
    public const int SevenDayQueueExpansion = 21;
    /// <summary>Milliseconds between rounds of the homeland defence.</summary>
    public const int ClimbingTowerTime = 3000;
    /// <summary>Most stored messages with friends.</summary>
    public const int FriendInformationCount = 800;
    /// <summary>Days that they are kept.</summary>
    public const int FriendInformationTime = 50;
    /// <summary>Seconds that one help saves.</summary>
    public const int FrinedHelpTimeOnce = 600;
    /// <summary>Hour at which helps start anew.</summary>
    public const int FrinedHelpRefresh = 1;
    /// <summary>Most helps in all.</summary>
    public const int FrinedHelpLimit = 9999;
    /// <summary>Seconds between two guild surveys.</summary>
    public const int SurveyCooldown = 10;
    /// <summary>Most answers of a guild survey.</summary>
    public const int SurveyFeedbackLimit = 10;
    public const int LootAttackWonId = 30001;
    public const int LootAttackLostId = 30002;
    public const int LootDefenseWonId = 30003;
    public const int LootDefenseLostId = 30004;
    /// <summary>Seconds that a target stays reserved.</summary>
    public const int LootLockTime = 120;
    /// <summary>Stage that opens raids.</summary>
    public const int LootStageFlag = 0;
    /// <summary>Cell of the guild boss.</summary>
    public const string GuildBossPoint = "98,69";
    public const int FirstQuest = 102001;
    public const int FirstRewardOrder = 1001;
    public const int QuestArrow = 100206;
    /// <summary>Version of the quest data.</summary>
    public const int QuestVer = 1;
    public const int Factor_1 = 2500;
    public const int Factor_2 = 1000000;
    public const int Factor_3 = 250000;
    public const int IncreaseIndex = 15000;
    /// <summary>Opponents not offered again at once.</summary>
    public const int BackList1 = 10;
    /// <summary>Experience, gold.</summary>
    public const string EquipmentLevelUpGoldCost = "2,1000";
    public const int HighTransformedProps = 158;
    public const int MediumTransformedProps = 157;
    public const int LowTransformedProps = 156;
    public const int GuideDungeon1 = 9998;
    public const int GuideDungeon2 = 9997;
    /// <summary>Distance of the listener in a battle.</summary>
    public const int BattleScenceAudioDistance = 0;
    /// <summary>Seconds of protection.</summary>
    public const int PlunderArenaProTime = 14400;
    /// <summary>Raid season is open.</summary>
    public const int PlunderArenaMark = 1;
    /// <summary>Boxes that open at a time.</summary>
    public const int PlunderArenaMeanwhile = 1;
    public const int PlunderArenaSeasonAward = 80001;
}
