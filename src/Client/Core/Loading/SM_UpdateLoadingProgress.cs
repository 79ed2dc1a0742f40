namespace Vantor.Controller.Loading.Data;

/// <summary>How far loading is: the step that is running, and per cent of the whole.</summary>
public sealed record SM_UpdateLoadingProgress(LoadingStatus Status, int PProgressRat, string? ProText)
    : Sys.SysMessage.Msg.SM_UpdateLoadingProgress(PProgressRat, ProText);
