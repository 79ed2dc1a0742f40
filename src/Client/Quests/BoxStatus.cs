namespace Vantor.Sys.Quest;

/// <summary>A box that is opened with points.</summary>
public enum BoxStatus
{
    Ready = 0,
    Taken = 1,

    /// <summary>There aren't enough points yet.</summary>
    Short = 2,
}
