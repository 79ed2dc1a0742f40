namespace Vantor.UI.Role;

/// <summary>The criteria by which a list of heroes can be sorted.</summary>
public enum SortHeroType_Enum
{
    SortLevel = 0,
    /// <summary>The quality, such as rare or epic.</summary>
    SortQuality = 1,
    /// <summary>The number of stars.</summary>
    SortStart = 2,
}
