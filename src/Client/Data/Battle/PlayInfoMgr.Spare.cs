namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class PlayInfoMgr
{
    /// <summary>Returns a scripted sequence of units' actions; null for an unknown id.</summary>
    public RoundInfo? GetRoundInfo(int Id) => aPlayInfoList._List.GetValueOrDefault(Id);
}
