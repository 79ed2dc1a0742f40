namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of the expedition: its stages by chapter, the features that it announces, and the rewards of the newcomer ranking.</summary>
public sealed partial class ExpStageInfoMgr
{
    public KingExpedtionInfo _KingExpedtionInfo = SchemeTable.Read<KingExpedtionInfo>();

    private KingExpedtionRankTypeList? _KingExpedtionRankTypeList;
    private ExpCommonInfo? _ExpCommonInfo;
    private List<FunctionInfo>? FunctionList;

    private IEnumerable<ExpStageInfo> Stages => _KingExpedtionInfo._List.Values.SelectMany(chapter => chapter.ExpStageInfoList.Values);

    public ChapterInfo? GetChapterInfo(int ChapterId) => _KingExpedtionInfo._List.GetValueOrDefault(ChapterId);

    /// <summary>Returns the lowest stage id of a chapter, or -1.</summary>
    public int GetFirstStageId(int ChapterId) => GetChapterInfo(ChapterId)?.ExpStageInfoList.Keys.DefaultIfEmpty(-1).Min() ?? -1;

    /// <summary>Returns a stage of the expedition, or null.</summary>
    public ExpStageInfo? GetExpStageInfo(int StageId) => Stages.FirstOrDefault(stage => stage.StageId == StageId);

    /// <summary>Returns the stage with this id. If the table no longer contains it, returns the previous stage, or null.</summary>
    public ExpStageInfo? GetStageOrPrevious(int StageId) => Stages.Where(stage => stage.StageId <= StageId).MaxBy(static stage => stage.StageId);

    /// <summary>Returns the stage after the given one; null after the last stage.</summary>
    public ExpStageInfo? GetNextStage(int StageId) => _KingExpedtionInfo.FindNextStage(StageId);

    /// <summary>Returns the features that the expedition announces, each with the stage that unlocks it.</summary>
    public List<FunctionInfo> GetFunctionList() => FunctionList ??=
    [
        .. from stage in _KingExpedtionInfo.FuncIdList
           from function in stage.Value.FuncIdList
           select new FunctionInfo { level = stage.Key, FuncId = function },
    ];

    /// <summary>Returns the rules for the rewards that the expedition brings over time, or null if the table is missing.</summary>
    public ExpCommonInfo? GetExpCommonInfo() => _ExpCommonInfo ??= SchemeTable.Find<ExpCommonInfo>();

    /// <summary>Returns the rewards by rank in the newcomer ranking, or null. The server says which group of rewards applies.</summary>
    public KingExpedtionRankInfoList? GetKingExpedtionRankInfoList(int GroupId)
    {
        InitKingExpedtionRankTypeList();
        return _KingExpedtionRankTypeList?._List.GetValueOrDefault(GroupId);
    }

    /// <summary>Returns the daily rewards for a rank in the newcomer ranking, or null.</summary>
    /// <param name="Rank">The rank, from 0.</param>
    public List<QuestReward>? GetDailyRewardList(int GroupId, int Rank) =>
        GetKingExpedtionRankInfoList(GroupId)?._List.Find(info => info.StartId <= Rank && Rank < info.StopId)?.DailyRewardList;

    private void InitKingExpedtionRankTypeList()
    {
        if (_KingExpedtionRankTypeList == null)
        {
            _KingExpedtionRankTypeList = SchemeTable.Find<KingExpedtionRankTypeList>();
            SchemeTable.Unload(); // frees the memory of the bundle that contains the table
        }
    }

    /// <summary>A feature, and the stage that unlocks it.</summary>
    public sealed class FunctionInfo
    {
        /// <summary>Id of the stage.</summary>
        public int level;
        /// <summary>The feature, a value of <see cref="FunctionOpenType"/>.</summary>
        public short FuncId;
    }
}
