namespace Vantor.Sys.Quest;

/// <summary>State of a reward box that is opened with points.</summary>
public enum BoxStatus
{
    Ready = 0,
    Taken = 1,

    /// <summary>The player doesn't have enough points yet.</summary>
    Short = 2,
}
