namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AccountInfoMgr
{
    public FunctionPositionInfo? GetFunctionPositionInfo(FunctionOpenType aType) =>
        _AccountInfoList._FunctionPostionInfoList.GetValueOrDefault((short)aType);

    public FunctionNotice? GetFunctionNotice(int Level) => _AccountInfoList.FunctionNoticeList.Find(notice => notice.level == Level);
}
