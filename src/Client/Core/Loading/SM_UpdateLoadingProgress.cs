namespace Vantor.Controller.Loading.Data;

/// <summary>The progress of loading. Adds the current step to its base record, which has the same name.</summary>
/// <param name="PProgressRat">The overall progress in percent.</param>
/// <param name="ProText">The text to be shown with the progress; null or empty for none.</param>
public sealed record SM_UpdateLoadingProgress(LoadingStatus Status, int PProgressRat, string? ProText)
    : Sys.SysMessage.Msg.SM_UpdateLoadingProgress(PProgressRat, ProText);
