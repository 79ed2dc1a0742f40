namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AccountInfoMgr
{
    public FunctionPositionInfo? GetFunctionPositionInfo(FunctionOpenType aType) =>
        _AccountInfoList._FunctionPostionInfoList.GetValueOrDefault((short)aType);

    public FunctionNotice? GetFunctionNotice(int Level) => _AccountInfoList.FunctionNoticeList.Find(notice => notice.level == Level);

    /// <summary>Returns the features that higher levels unlock.</summary>
    public List<FunctionNotice> GetFunctionNoticeList(int AccountLv) => _AccountInfoList.FunctionNoticeList.FindAll(notice => notice.level > AccountLv);
}
