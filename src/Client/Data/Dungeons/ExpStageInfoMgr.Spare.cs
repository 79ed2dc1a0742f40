namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ExpStageInfoMgr
{
    public KingExpedtion_FunctionNotice? GetFunctionNotice(int StageId) => _KingExpedtionInfo.FuncIdList.GetValueOrDefault(StageId);
}
