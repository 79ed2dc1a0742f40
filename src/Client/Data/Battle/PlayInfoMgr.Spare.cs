namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class PlayInfoMgr
{
    /// <summary>Returns a scripted sequence, or null.</summary>
    public RoundInfo? GetRoundInfo(int Id) => aPlayInfoList._List.GetValueOrDefault(Id);
}
