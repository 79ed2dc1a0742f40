namespace Vantor.Sys.SysMessage.Msg;

/// <summary>The progress of loading in percent, with an optional text.</summary>
public record SM_UpdateLoadingProgress(int PProgressRat, string? ProText);
