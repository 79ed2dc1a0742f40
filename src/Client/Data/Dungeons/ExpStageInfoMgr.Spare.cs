namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ExpStageInfoMgr
{
    /// <summary>Returns the features that a stage unlocks, or null.</summary>
    public KingExpedtion_FunctionNotice? GetFunctionNotice(int StageId) => _KingExpedtionInfo.FuncIdList.GetValueOrDefault(StageId);

    /// <summary>Returns the stage before this one, or null.</summary>
    public ExpStageInfo? GetLastStage(int StageId) => Stages.FirstOrDefault(stage => stage.NextStage == StageId);

    /// <summary>Returns the features that later stages unlock.</summary>
    public List<FunctionNotice> GetFunctionNoticeList(int StageId) =>
    [
        .. from notice in _KingExpedtionInfo.FuncIdList
           where notice.Key > StageId
           select new FunctionNotice { level = notice.Key, FuncIdList = notice.Value.FuncIdList }, // "level" is the stage here
    ];
}
