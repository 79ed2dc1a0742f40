namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class FeatsInfoMgr
{
    /// <summary>Returns the number of grades in all ranks of feats.</summary>
    public int GetFeatsCount() => _FeatsInfoList._List.Sum(rank => rank._LevelList.Count);
}
