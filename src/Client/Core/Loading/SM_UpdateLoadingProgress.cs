namespace Vantor.Controller.Loading.Data;

/// <summary>Progress of loading: the current step and the overall progress in per cent.</summary>
public sealed record SM_UpdateLoadingProgress(LoadingStatus Status, int PProgressRat, string? ProText)
    : Sys.SysMessage.Msg.SM_UpdateLoadingProgress(PProgressRat, ProText);
