namespace Vantor.Data.Game;

/// <summary>The kinds of objects in a scene.</summary>
public enum GDataType
{
    Building = 0,
    /// <summary>A hero.</summary>
    Role = 1,
}
