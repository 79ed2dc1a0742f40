namespace Vantor.Sys.SysMessage.Msg;

/// <summary>The progress of loading in percent, with an optional text. The loading screen receives a derived record, which also names the loading step.</summary>
public record SM_UpdateLoadingProgress(int PProgressRat, string? ProText);
