namespace Vantor.Data.Scheme.Info;

/// <content>
/// Constants that the game doesn't use yet: changing one has no effect. Move a constant to GlobalInfo.cs when the game begins to use it.
/// It isn't known what the constants without a comment mean, nor in which units distances and speeds are.
/// </content>
public static partial class GlobalInfo
{
    // Three values for the search for raid targets. Their units aren't known.
    public const int SearchMin = 5;
    public const int SearchMax = 1;
    public const int SearchRange = 50;
    /// <summary>March speed of an island.</summary>
    public const int IslandSpeed = 100;
    /// <summary>Milliseconds that an island takes to jump to another place on the world map.</summary>
    public const int TransferTime = 3000;
    /// <summary>How far a player can see from the island on the world map.</summary>
    public const int ViewableRange = 10;
    public const int ConsumeSoldier = 5;
    public const int ConsumeBoss = 20;
    // Energy gained for defeating an enemy, for three types of enemies.
    public const int KillRem1 = 5;
    public const int KillRem2 = 20;
    public const int KillRem3 = 15;
    /// <summary>Smallest distance between two islands on the world map.</summary>
    public const int Spacing = 2;
    /// <summary>Milliseconds until a defeated hero returns.</summary>
    public const int RebornCd = 10000;
    /// <summary>Milliseconds by which the wait rises with each further defeat of the hero.</summary>
    public const int RebornAdd = 5000;
    /// <summary>Maximum number of milliseconds until a defeated hero returns.</summary>
    public const int RebornMax = 60000;
    /// <summary>Distance within which team members can follow.</summary>
    public const int TeamRange = 1000;
    /// <summary>Id of the item "Island name card". Changing the name costs <see cref="RenamingConsumption"/> instead.</summary>
    public const int ChangeNameCard = 111;
    /// <summary>The level of a hero's first breakthrough.</summary>
    public const int BreakLv = 0;
    public const int LineMax = 2000;
    /// <summary>Direction of an attack before the player has chosen one.</summary>
    public const int AttackDirection = 5;
    /// <summary>For an additional builder in a player's first days. It isn't known what the number means.</summary>
    public const int SevenDayQueueExpansion = 21;
    /// <summary>Milliseconds between two rounds of the Homeland Defence.</summary>
    public const int ClimbingTowerTime = 3000;
    /// <summary>Maximum number of stored messages with friends.</summary>
    public const int FriendInformationCount = 800;
    /// <summary>Number of days for which messages with friends are stored.</summary>
    public const int FriendInformationTime = 50;
    /// <summary>Seconds that one help from a friend saves.</summary>
    public const int FrinedHelpTimeOnce = 600;
    /// <summary>Hour of the day at which the number of helps is reset.</summary>
    public const int FrinedHelpRefresh = 1;
    /// <summary>Maximum number of helps in total.</summary>
    public const int FrinedHelpLimit = 9999;
    /// <summary>Seconds between two guild surveys.</summary>
    public const int SurveyCooldown = 10;
    /// <summary>Maximum number of answers to a guild survey.</summary>
    public const int SurveyFeedbackLimit = 10;
    public const int LootAttackWonId = 30001;
    public const int LootAttackLostId = 30002;
    public const int LootDefenseWonId = 30003;
    public const int LootDefenseLostId = 30004;
    /// <summary>Seconds for which a raid target stays reserved.</summary>
    public const int LootLockTime = 120;
    /// <summary>The stage that unlocks raids.</summary>
    public const int LootStageFlag = 0;
    /// <summary>The cell of the guild boss, as "x,y".</summary>
    public const string GuildBossPoint = "98,69";
    /// <summary>Id of the first story quest.</summary>
    public const int FirstQuest = 102001;
    /// <summary>Id of the first kingdom order, a quest on which players send heroes.</summary>
    public const int FirstRewardOrder = 1001;
    public const int QuestArrow = 100206;
    /// <summary>Version of the quest data.</summary>
    public const int QuestVer = 1;
    public const int Factor_1 = 2500;
    public const int Factor_2 = 1000000;
    public const int Factor_3 = 250000;
    public const int IncreaseIndex = 15000;
    /// <summary>Number of recent opponents that aren't offered again immediately.</summary>
    public const int BackList1 = 10;
    /// <summary>Cost of raising equipment, as "experience,gold".</summary>
    public const string EquipmentLevelUpGoldCost = "2,1000";
    // Ids of items: the royal, the fine and the plain prism.
    public const int HighTransformedProps = 158;
    public const int MediumTransformedProps = 157;
    public const int LowTransformedProps = 156;
    // Ids of the dungeons for the first and the second training battle.
    public const int GuideDungeon1 = 9998;
    public const int GuideDungeon2 = 9997;
    /// <summary>Distance from which the player hears a battle.</summary>
    public const int BattleScenceAudioDistance = 0;
    /// <summary>Seconds for which an island is protected after a raid.</summary>
    public const int PlunderArenaProTime = 14400;
    /// <summary>1 if the raid season is open.</summary>
    public const int PlunderArenaMark = 1;
    /// <summary>Number of boxes that can be opened at the same time.</summary>
    public const int PlunderArenaMeanwhile = 1;
    public const int PlunderArenaSeasonAward = 80001;
}
