namespace Vantor.Data.Game;

/// <summary>The kinds of objects in a scene.</summary>
public enum GDataType
{
    Building = 0,
    Role = 1,
}
