namespace Vantor.Sys.SysMessage.Msg;

/// <summary>How far something is, in per cent, and a text to go with it.</summary>
public record SM_UpdateLoadingProgress(int PProgressRat, string? ProText);
