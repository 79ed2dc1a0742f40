using Vantor.Battle;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;

namespace Vantor.Sys.Guide;

/// <summary>
/// The conditions that start guides, which are the parts of the tutorial. They have the numbers from the table. <c>data</c> is what the message carries
/// that has triggered the check. Without a message it is null, and conditions that need it aren't met.
/// </summary>
internal static class GuideConditions
{
    /// <summary>Id of the core in the table of buildings.</summary>
    private const int _coreId = 1;

    public static readonly Dictionary<int, GuideCondition_base> All = new()
    {
        [1] = new(MessageIsEnough), // the player has entered the game
        [2] = new(IsQuestRunning),
        [3] = new(HasPanelOpened),
        [4] = new(IsBattleReady),
        [5] = new(HasBuildingLevel),
        [6] = new(HasPlayerLevel),
        // There is no condition 7.
        [8] = new(IsGuideOver),
        [9] = new(HasUnitMenuOpened),
        [10] = new(HaveIslandsMet),
        [11] = new(HasReachedStage),
        [12] = new(HasQuestReward),
        [13] = new(HasHeroLevel),
        [14] = new(CanHeroReturn),
        [15] = new(IsBattleLost),
        [16] = new(MessageIsEnough), // a battle is ready
        [17] = new(AreFeatsOpen),
        [18] = new(HasCoreLevel),
        [19] = new(HasAnyHeroLevel),
        [20] = new(HasExpeditionResult),
        [21] = new(IsTrainingOver),
    };

    /// <summary>Used for unknown numbers; always met.</summary>
    public static readonly GuideCondition_base Unknown = new(static (_, _) => true);

    /// <summary>Returns one of the values that the table gives for a guide's condition; 0 if there are fewer.</summary>
    private static int Value(GuideInfo guide, int index) => guide.ValueList.ElementAtOrDefault(index);

    private static QuestStatus StatusOf(GuideInfo guide) => QuestSys.GetInstance().GetQuestStatus(Value(guide, 0));

    /// <summary>Always true, because the message that triggers the check is the whole condition.</summary>
    private static bool MessageIsEnough(GuideInfo guide, object? data) => true;

    private static bool IsQuestRunning(GuideInfo guide, object? data) => StatusOf(guide) == QuestStatus.Running;

    /// <summary>Whether a certain panel has opened. For some guides, the player must also have won a certain number of training battles.</summary>
    private static bool HasPanelOpened(GuideInfo guide, object? data) =>
        data is string panel && GuideSys.GetInstance().GetGuideControlInfo(Value(guide, 0))?.ControlName == panel
        && (Value(guide, 1) <= 0 || KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex == Value(guide, 1));

    /// <summary>Whether a battle against a certain enemy is ready.</summary>
    private static bool IsBattleReady(GuideInfo guide, object? data) => data is BattleMessageEnum.InitialOver battle && battle.targetId == (ulong)Value(guide, 0);

    /// <summary>
    /// Whether a building has reached a level. False until the player is in the game (<c>_UpdateLoadOver</c>). The table counts levels from 1, the system
    /// from 0.
    /// </summary>
    private static bool HasBuildingLevel(GuideInfo guide, object? data) =>
        GuideConditionDetector._UpdateLoadOver && BuildingSys.GetInstance().GetBuildingLevel(Value(guide, 0)) + 1 >= Value(guide, 1);

    /// <summary>Whether the player has reached a level and, for some guides, owns an item.</summary>
    private static bool HasPlayerLevel(GuideInfo guide, object? data) =>
        PlayerSys.GetInstance().GetPlayerData().Level >= Value(guide, 0) && (Value(guide, 1) <= 0 || ItemSys.GetInstance().GetItemCount(Value(guide, 1)) != 0);

    private static bool IsGuideOver(GuideInfo guide, object? data) => GuideSys.GetInstance().IsGuideOver((uint)Value(guide, 0));

    /// <summary>Whether the menu of a certain unit on the world map has opened.</summary>
    private static bool HasUnitMenuOpened(GuideInfo guide, object? data) => data is int unit && unit == Value(guide, 0);

    /// <summary>Whether the islands have met for the battle of a certain stage of the expedition.</summary>
    private static bool HaveIslandsMet(GuideInfo guide, object? data) =>
        data is BattleMessageEnum.OnHomesCollide { eCombatType: E_CombatType.Dungeon } && KingExpeditionSys.GetInstance().GetChallengeStageIdStageId() == Value(guide, 0);

    private static bool HasReachedStage(GuideInfo guide, object? data) => KingExpeditionSys.GetInstance().GetCurStage() >= Value(guide, 0);

    private static bool HasQuestReward(GuideInfo guide, object? data) => StatusOf(guide) == QuestStatus.Reward;

    /// <summary>Whether the hero of the message has reached a level.</summary>
    private static bool HasHeroLevel(GuideInfo guide, object? data) => data is int hero && HeroSys.GetInstance().GetHeroDataByHeroId(hero)?.Level >= Value(guide, 0);

    /// <summary>Whether a fallen hero can be sent again, in the battle against a certain opponent. Logs how far the check gets, for developers.</summary>
    private static bool CanHeroReturn(GuideInfo guide, object? data)
    {
        Log.Info("GuideCondition14:1");
        if (data is not BattleMessageEnum.OnCardCDOver card)
        {
            return false;
        }
        Log.Info($"aOnCardCDOver:{card.targetID}");
        if (card.targetID != (ulong)Value(guide, 0))
        {
            return false;
        }
        Log.Info("GuideCondition14:2");
        return true;
    }

    /// <summary>Whether a battle was lost, which is the result 0.</summary>
    private static bool IsBattleLost(GuideInfo guide, object? data) => data is 0;

    private static bool AreFeatsOpen(GuideInfo guide, object? data) => PlayerSys.GetInstance().CheckFunctionOpened(Feature.Feats);

    /// <summary>Whether the core of the island has reached a level. The table counts levels from 1, the system from 0.</summary>
    private static bool HasCoreLevel(GuideInfo guide, object? data) => BuildingSys.GetInstance().GetBuildingLevel(_coreId) + 1 >= Value(guide, 0);

    /// <summary>Whether any hero has reached a level, which is the second value in the table.</summary>
    private static bool HasAnyHeroLevel(GuideInfo guide, object? data) => HeroSys.GetInstance().GetHeroMaxLevel() >= Value(guide, 1);

    /// <summary>Whether an expedition battle had a certain result. No message reports this yet.</summary>
    private static bool HasExpeditionResult(GuideInfo guide, object? data) => data is ulong number && number == (ulong)Value(guide, 0);

    private static bool IsTrainingOver(GuideInfo guide, object? data) => data is int training && training == Value(guide, 0);
}
