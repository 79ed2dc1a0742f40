namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class PlayInfoMgr
{
    /// <summary>Returns a scripted round of a battle, or null.</summary>
    public RoundInfo? GetRoundInfo(int Id) => aPlayInfoList._List.GetValueOrDefault(Id);
}
