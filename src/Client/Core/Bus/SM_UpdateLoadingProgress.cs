namespace Vantor.Sys.SysMessage.Msg;

/// <summary>How far something is, in per cent, and a text to go with it. The loading screen hears the kind that also names the step.</summary>
public record SM_UpdateLoadingProgress(int PProgressRat, string? ProText);
