using Vantor.Battle;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;

namespace Vantor.Sys.Guide;

/// <summary>
/// The conditions that start guides, which are the parts of the tutorial. <c>data</c> is the payload of the message that triggers the check, the name of a
/// closed panel, or null.
/// </summary>
internal static class GuideConditions
{
    /// <summary>The conditions, by their numbers in the table.</summary>
    public static readonly Dictionary<int, GuideCondition_base> All = new()
    {
        [1] = new(GuideCondition1), // the player has entered the game
        [2] = new(GuideCondition2), // the quest is running
        [3] = new(GuideCondition3), // a panel has opened
        [4] = new(GuideCondition4), // a battle against a certain opponent is ready
        [5] = new(GuideCondition5), // a building has reached a level
        [6] = new(GuideCondition6), // the player has reached a level
        // There is no condition 7.
        [8] = new(GuideCondition8), // another guide is over
        [9] = new(GuideCondition9), // the player's island has jumped to a unit on the world map, without sailing there
        [10] = new(GuideCondition10), // the player's island has reached the opponent of a stage
        [11] = new(GuideCondition11), // the player has won a stage
        [12] = new(GuideCondition12), // the quest's reward can be claimed
        [13] = new(GuideCondition13), // a hero has reached a level
        [14] = new(GuideCondition14), // a fallen hero can be sent again
        [15] = new(GuideCondition15), // a stage of the expedition was lost
        [16] = new(GuideCondition16), // any battle is ready
        [17] = new(GuideCondition17), // the player has unlocked the feats, which bring grades such as "Captain 3"
        [18] = new(GuideCondition18), // the core has reached a level
        [19] = new(GuideCondition19), // any hero has reached a level
        [20] = new(GuideCondition20), // an expedition battle had a certain result
        [21] = new(GuideCondition21), // a training battle is over
    };

    /// <summary>Used for unknown numbers; always met.</summary>
    public static readonly GuideCondition_base Unknown = new(static (_, _) => true);

    /// <summary>Returns one of the values that the table gives for a guide's condition; 0 if there are fewer.</summary>
    private static int Value(GuideInfo guide, int index) => guide.ValueList.ElementAtOrDefault(index);

    private static QuestStatus StatusOf(GuideInfo guide) => QuestSys.GetInstance().GetQuestStatus(Value(guide, 0));

    /// <summary>Always true, because the message that triggers the check is the whole condition.</summary>
    private static bool GuideCondition1(GuideInfo guide, object? data) => true;

    /// <inheritdoc cref="GuideCondition1"/>
    private static bool GuideCondition16(GuideInfo guide, object? data) => true;

    /// <summary>Whether the guide's quest is running.</summary>
    private static bool GuideCondition2(GuideInfo guide, object? data) => StatusOf(guide) == QuestStatus.Running;

    /// <summary>Whether a certain panel has opened. Some guides also require a number of won training battles.</summary>
    private static bool GuideCondition3(GuideInfo guide, object? data) =>
        data is string panel && GuideSys.GetInstance().GetGuideControlInfo(Value(guide, 0))?.ControlName == panel
        && (Value(guide, 1) <= 0 || KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex == Value(guide, 1));

    /// <summary>Whether a battle against a certain opponent is ready.</summary>
    private static bool GuideCondition4(GuideInfo guide, object? data) => data is BattleMessageEnum.InitialOver battle && battle.targetId == (ulong)Value(guide, 0);

    /// <summary>Whether a building has reached a level. The table counts levels from 1, the system from 0.</summary>
    private static bool GuideCondition5(GuideInfo guide, object? data) =>
        GuideConditionDetector._UpdateLoadOver && BuildingSys.GetInstance().GetBuildingLevel(Value(guide, 0)) + 1 >= Value(guide, 1);

    /// <summary>Whether the player has reached a level and, for some guides, owns an item.</summary>
    private static bool GuideCondition6(GuideInfo guide, object? data) =>
        PlayerSys.GetInstance().GetPlayerData().Level >= Value(guide, 0) && (Value(guide, 1) <= 0 || ItemSys.GetInstance().GetItemCount(Value(guide, 1)) != 0);

    /// <summary>Whether another guide is over.</summary>
    private static bool GuideCondition8(GuideInfo guide, object? data) => GuideSys.GetInstance().IsGuideOver((uint)Value(guide, 0));

    /// <summary>Whether the player's island has just jumped to a certain unit on the world map, without sailing there.</summary>
    private static bool GuideCondition9(GuideInfo guide, object? data) => data is int unit && unit == Value(guide, 0);

    /// <summary>Whether the player's island has reached the opponent of a certain stage of the expedition.</summary>
    private static bool GuideCondition10(GuideInfo guide, object? data) =>
        data is BattleMessageEnum.OnHomesCollide { eCombatType: E_CombatType.Dungeon } && KingExpeditionSys.GetInstance().GetChallengeStageIdStageId() == Value(guide, 0);

    /// <summary>Whether the player has won a certain stage of the expedition.</summary>
    private static bool GuideCondition11(GuideInfo guide, object? data) => KingExpeditionSys.GetInstance().GetCurStage() >= Value(guide, 0);

    /// <summary>Whether the reward of the guide's quest can be claimed.</summary>
    private static bool GuideCondition12(GuideInfo guide, object? data) => StatusOf(guide) == QuestStatus.Reward;

    /// <summary>Whether the hero of the message has reached a level.</summary>
    private static bool GuideCondition13(GuideInfo guide, object? data) => data is int hero && HeroSys.GetInstance().GetHeroDataByHeroId(hero)?.Level >= Value(guide, 0);

    /// <summary>Whether a fallen hero can be sent again, in the battle against a certain opponent.</summary>
    private static bool GuideCondition14(GuideInfo guide, object? data)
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

    /// <summary>Whether a stage of the expedition was lost, which is the result 0.</summary>
    private static bool GuideCondition15(GuideInfo guide, object? data) => data is 0;

    /// <summary>Whether the player has unlocked the feats, see <see cref="FeatsSys"/>.</summary>
    private static bool GuideCondition17(GuideInfo guide, object? data) => PlayerSys.GetInstance().CheckFunctionOpened(Feature.Feats);

    /// <summary>Whether the core of the island has reached a level. The table counts levels from 1, the system from 0.</summary>
    private static bool GuideCondition18(GuideInfo guide, object? data) => BuildingSys.GetInstance().CoreLevel + 1 >= Value(guide, 0);

    /// <summary>Whether any hero has reached a level, the second value in the table. The first value isn't used.</summary>
    private static bool GuideCondition19(GuideInfo guide, object? data) => HeroSys.GetInstance().GetHeroMaxLevel() >= Value(guide, 1);

    /// <summary>Whether an expedition battle had a certain result. No message reports this yet.</summary>
    private static bool GuideCondition20(GuideInfo guide, object? data) => data is ulong number && number == (ulong)Value(guide, 0);

    /// <summary>Whether a certain training battle is over. Number 0 is a new player's first battle.</summary>
    private static bool GuideCondition21(GuideInfo guide, object? data) => data is int training && training == Value(guide, 0);
}
