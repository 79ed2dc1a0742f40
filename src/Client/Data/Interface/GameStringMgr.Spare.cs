namespace Vantor.Data.Language;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GameStringMgr
{
    /// <summary>Returns the longer word for minutes.</summary>
    public string GetTime_Min() => GetGameString(1809);
}
