namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AccountInfoMgr
{
    /// <summary>Returns where a feature is found on the world map, or null.</summary>
    public FunctionPositionInfo? GetFunctionPositionInfo(FunctionOpenType aType) =>
        _AccountInfoList._FunctionPostionInfoList.GetValueOrDefault((short)aType);

    /// <summary>Returns the features that are announced for a player level, or null.</summary>
    public FunctionNotice? GetFunctionNotice(int Level) => _AccountInfoList.FunctionNoticeList.Find(notice => notice.level == Level);

    /// <summary>Returns the features that are announced for higher player levels, by level.</summary>
    public List<FunctionNotice> GetFunctionNoticeList(int AccountLv) => _AccountInfoList.FunctionNoticeList.FindAll(notice => notice.level > AccountLv);
}
