namespace Vantor.Sys.Quest;

/// <summary>Knows where each kind of step is done, by the SQT_ numbers of the protocol. Those without a row lead nowhere.</summary>
public sealed class QuestDecomposerFactory
{
    private static readonly Dictionary<int, Kind> _kinds = new()
    {
        [1] = new(static quest => quest.GotoWorldMapPos(), SharedTexts.AlreadyFollows),
        [2] = new(static quest => quest.ChaseMonsters(), SharedTexts.AlreadyFollows),
        [3] = new(static quest => quest.GotoWorldMapPos(), SharedTexts.AlreadyFollows),
        [4] = Opens(FunctionOpenType.试炼幻境, whileFollowing: SharedTexts.FollowsCaptain),
        [7] = new(static quest => quest.LookAtHighest()),
        [8] = new(static _ => QuestDecomposer_Base.OpenBuildingPanel()),
        [9] = Opens(FunctionOpenType.英雄),
        [10] = Opens(FunctionOpenType.英雄),
        [11] = Opens(FunctionOpenType.英雄),
        [12] = Opens(FunctionOpenType.英雄),
        [13] = new(static _ => QuestDecomposer_Base.LookAtUpgrade()),
        [14] = Opens(FunctionOpenType.掠夺, whileFollowing: SharedTexts.FollowsCaptain),
        [15] = Opens(FunctionOpenType.掠夺, whileFollowing: SharedTexts.FollowsCaptain),
        [16] = new(static quest => quest.HomeDialog()),
        [17] = new(static _ => QuestDecomposer_Base.OpenGarrisonPanel()),
        [18] = new(static _ => QuestDecomposer_Base.GoHome()),
        [19] = new(static quest => quest.MoveToWorldMapEnter(), SharedTexts.AlreadyFollows),
        [20] = Opens(FunctionOpenType.英雄),
        [21] = Opens(FunctionOpenType.试炼幻境),
        [22] = new(static _ => QuestDecomposer_Base.OpenSoliderPanel()),
        [23] = new(static _ => QuestDecomposer_Base.OpenSoliderGarrisonPanel()),
        [24] = Opens(FunctionOpenType.掠夺, whileFollowing: SharedTexts.FollowsCaptain),
        [25] = Opens(FunctionOpenType.日常任务),
        [26] = Opens(FunctionOpenType.抽卡),
        [27] = Opens(FunctionOpenType.抽卡),
        [28] = Opens(FunctionOpenType.英雄),
        [29] = new(static _ => QuestDecomposer_Base.RaiseBuilding()),
        [30] = Opens(FunctionOpenType.勇者对决, 1),
        [31] = new(static quest => quest.TalkSpecially(), SharedTexts.AlreadyFollows),
        [33] = Opens(FunctionOpenType.怪物攻城),
        [37] = Opens(FunctionOpenType.天空竞技场, 1),
        [38] = Opens(FunctionOpenType.天空竞技场, 1),
        [45] = Opens(FunctionOpenType.背包),
        [55] = new(static quest => quest.MoveToWorldMapEnter(), SharedTexts.AlreadyFollows),
        [56] = new(static _ => QuestDecomposer_Base.LookAtHarvest()),
        [57] = Opens(FunctionOpenType.成就),
        [58] = Opens(FunctionOpenType.成就),
        [60] = new(static quest => quest.OpenBuildingPage()),
        [61] = Opens(FunctionOpenType.试炼幻境),
        [62] = Opens(FunctionOpenType.试炼幻境),
        [63] = Opens(FunctionOpenType.主线任务, QuestTabs.Orders) with { ClosesQuests = false },
        [64] = Opens(FunctionOpenType.联盟),
        [65] = Opens(FunctionOpenType.联盟) with { IsOfGuild = true },
        [66] = Opens(FunctionOpenType.巅峰对决),
        [67] = Opens(FunctionOpenType.日常任务) with { ClosesQuests = false },
        [68] = Opens(FunctionOpenType.主线任务, QuestTabs.Weekly) with { ClosesQuests = false },
        [69] = Opens(FunctionOpenType.共鸣水晶),
        [70] = Opens(FunctionOpenType.巅峰对决),
        [71] = Opens(FunctionOpenType.主线任务, QuestTabs.Orders) with { ClosesQuests = false },
        [72] = Opens(FunctionOpenType.排行榜),
        [73] = Opens(FunctionOpenType.联盟),
        [74] = Opens(FunctionOpenType.主线任务, QuestTabs.Weekly) with { ClosesQuests = false },
        [75] = Opens(FunctionOpenType.战斗力, 2),
        [76] = Opens(FunctionOpenType.战斗力, 2),
        [77] = new(static quest => quest.MoveToWorldMapEnter(), SharedTexts.AlreadyFollows),
        [78] = Opens(FunctionOpenType.战勋系统),
        [79] = Opens(FunctionOpenType.图鉴系统),
        [80] = Opens(FunctionOpenType.家园保卫战),
        [81] = Opens(FunctionOpenType.家园保卫战),
        [82] = Opens(FunctionOpenType.好友),
        [83] = Opens(FunctionOpenType.首领讨伐),
        [84] = Opens(FunctionOpenType.怪物攻城),
        [85] = new(static quest => quest.LookAtLatest()),
        [86] = Opens(FunctionOpenType.玩法商店入口, 2) with { IsOfGuild = true },
        [87] = Opens(FunctionOpenType.英雄),
        [88] = Opens(FunctionOpenType.荣耀商店),
        [89] = Opens(FunctionOpenType.首领讨伐),
        [90] = Opens(FunctionOpenType.聊天),
        [91] = Opens(FunctionOpenType.好友),
        [94] = Opens(FunctionOpenType.友情商店),
    };

    private static readonly Kind _other = new(static _ => { });

    /// <param name="Lead">Takes the player there.</param>
    /// <param name="WhileFollowing">What he is told instead while his home follows a captain; 0 if he can go all the same.</param>
    /// <param name="IsOfGuild">Whoever has no guild is told so.</param>
    /// <param name="ClosesQuests">False for what is done on another tab of the quest screen.</param>
    internal sealed record Kind(Action<QuestDecomposer_Base> Lead, int WhileFollowing = 0, bool IsOfGuild = false, bool ClosesQuests = true);

    public QuestDecomposer_Base GetQuestDecomposer(int QuestId, QuestStepInfo aInfo) => new(QuestId, aInfo, _kinds.GetValueOrDefault(aInfo.SubType, _other));

    private static Kind Opens(FunctionOpenType feature, int? tab = null, int whileFollowing = 0) =>
        new(_ => QuestDecomposer_Base.OpenFunction(feature, tab), whileFollowing);
}
