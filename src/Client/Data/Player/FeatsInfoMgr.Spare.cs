namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class FeatsInfoMgr
{
    /// <summary>Returns how many steps all ranks have together.</summary>
    public int GetFeatsCount() => _FeatsInfoList._List.Sum(rank => rank._LevelList.Count);
}
