using Vantor.Battle;
using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;

namespace Vantor.Sys.Guide;

/// <summary>What sets guides off, by the numbers of the table. Where the happening must tell something itself, a later look finds nothing.</summary>
internal static class GuideConditions
{
    private const int _core = 1;

    public static readonly Dictionary<int, GuideCondition_base> All = new()
    {
        [1] = new(static (_, _) => true), // the player has come in
        [2] = new(static (guide, _) => StatusOf(guide) == QuestStatus.Running),
        [3] = new(static (guide, data) => data is string panel && GuideSys.GetInstance().GetGuideControlInfo(Value(guide, 0))?.ControlName == panel
            && (Value(guide, 1) <= 0 || KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex == Value(guide, 1))),
        [4] = new(static (guide, data) => data is BattleMessageEnum.InitialOver battle && battle.targetId == (ulong)Value(guide, 0)),
        [5] = new(static (guide, _) => GuideConditionDetector._UpdateLoadOver && BuildingSys.GetInstance().GetBuildingLevel(Value(guide, 0)) + 1 >= Value(guide, 1)),
        [6] = new(static (guide, _) => PlayerSys.GetInstance().GetPlayerData().Level >= Value(guide, 0)
            && (Value(guide, 1) <= 0 || ItemSys.GetInstance().GetItemCount(Value(guide, 1)) != 0)),
        [8] = new(static (guide, _) => GuideSys.GetInstance().IsGuideOver((uint)Value(guide, 0))),
        [9] = new(static (guide, data) => data is int unit && unit == Value(guide, 0)),
        [10] = new(static (guide, data) => data is BattleMessageEnum.OnHomesCollide { eCombatType: E_CombatType.Dungeon }
            && KingExpeditionSys.GetInstance().GetChallengeStageIdStageId() == Value(guide, 0)),
        [11] = new(static (guide, _) => KingExpeditionSys.GetInstance().GetCurStage() >= Value(guide, 0)),
        [12] = new(static (guide, _) => StatusOf(guide) == QuestStatus.Reward),
        [13] = new(static (guide, data) => data is int hero && HeroSys.GetInstance().GetHeroDataByHeroId(hero)?.Level >= Value(guide, 0)),
        [14] = new(GuideCondition14),
        [15] = new(static (_, data) => data is 0), // lost
        [16] = new(static (_, _) => true), // a battle stands ready
        [17] = new(static (_, _) => PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.战勋系统)),
        [18] = new(static (guide, _) => BuildingSys.GetInstance().GetBuildingLevel(_core) + 1 >= Value(guide, 0)),
        [19] = new(static (guide, _) => HeroSys.GetInstance().GetHeroMaxLevel() >= Value(guide, 1)),
        [20] = new(static (guide, data) => data is ulong told && told == (ulong)Value(guide, 0)),
        [21] = new(static (guide, data) => data is int training && training == Value(guide, 0)),
    };

    /// <summary>Of a number that isn't in use.</summary>
    public static readonly GuideCondition_base Unknown = new(static (_, _) => true);

    private static int Value(GuideInfo guide, int index) => guide.ValueList.ElementAtOrDefault(index);

    private static QuestStatus StatusOf(GuideInfo guide) => QuestSys.GetInstance().GetQuestStatus(Value(guide, 0));

    /// <summary>A hero's card can be played again.</summary>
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
}
