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

    /// <summary>These depend on what a happening has told.</summary>
    private static readonly int[] _momentary = [3, 4, 9, 10, 13, 14, 15, 20, 21];

    private static readonly Dictionary<int, Func<GuideInfo, object?, bool>> _conditions = new()
    {
        [1] = static (_, _) => true, // the player has come in
        [2] = static (guide, _) => StatusOf(guide) == QuestStatus.Running,
        [3] = static (guide, data) => data is string panel && GuideSys.GetInstance().GetGuideControlInfo(Value(guide, 0))?.ControlName == panel
            && (Value(guide, 1) <= 0 || KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex == Value(guide, 1)),
        [4] = static (guide, data) => data is BattleMessageEnum.InitialOver battle && battle.targetId == (ulong)Value(guide, 0),
        [5] = static (guide, _) => BuildingSys.GetInstance().GetBuildingLevel(Value(guide, 0)) + 1 >= Value(guide, 1),
        [6] = static (guide, _) => PlayerSys.GetInstance().GetPlayerData().Level >= Value(guide, 0)
            && (Value(guide, 1) <= 0 || ItemSys.GetInstance().GetItemCount(Value(guide, 1)) != 0),
        [8] = static (guide, _) => GuideSys.GetInstance().IsGuideOver((uint)Value(guide, 0)),
        [9] = static (guide, data) => data is int unit && unit == Value(guide, 0),
        [10] = static (guide, data) => data is BattleMessageEnum.OnHomesCollide { eCombatType: E_CombatType.Dungeon }
            && KingExpeditionSys.GetInstance().GetChallengeStage()?.StageId == Value(guide, 0),
        [11] = static (guide, _) => KingExpeditionSys.GetInstance().GetCurStage() >= Value(guide, 0),
        [12] = static (guide, _) => StatusOf(guide) == QuestStatus.Reward,
        [13] = static (guide, data) => data is int hero && HeroSys.GetInstance().GetHeroDataByHeroId(hero)?.Level >= Value(guide, 0),
        [14] = static (guide, data) => data is BattleMessageEnum.OnCardCDOver card && card.targetID == (ulong)Value(guide, 0),
        [15] = static (_, data) => data is 0, // lost
        [16] = static (_, _) => true, // a battle stands ready
        [17] = static (_, _) => PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.战勋系统),
        [18] = static (guide, _) => BuildingSys.GetInstance().GetBuildingLevel(_core) + 1 >= Value(guide, 0),
        [19] = static (guide, _) => HeroSys.GetInstance().GetHeroMaxLevel() >= Value(guide, 1),
        [20] = static (guide, data) => data is ulong told && told == (ulong)Value(guide, 0),
        [21] = static (guide, data) => data is int training && training == Value(guide, 0),
    };

    /// <param name="data">What the happening has told.</param>
    public static bool Holds(GuideInfo guide, object? data)
    {
        if (_conditions.TryGetValue(guide.Type, out var holds))
        {
            return holds(guide, data);
        }
        Log.Error($"GuideCondition 不存在 Type:{guide.Type}");
        return true;
    }

    /// <summary>A guide may have had to wait for its turn.</summary>
    public static bool StillHolds(GuideInfo guide) => _momentary.Contains(guide.Type) || Holds(guide, null);

    private static int Value(GuideInfo guide, int index) => guide.ValueList.ElementAtOrDefault(index);

    private static QuestStatus? StatusOf(GuideInfo guide) =>
        QuestSys.GetInstance().GetQuestData(Value(guide, 0)) is { } quest ? QuestSys.GetInstance().GetQuestStatus(quest) : null;
}
