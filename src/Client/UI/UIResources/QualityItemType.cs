namespace Vantor.UI.UIResources;

/// <summary>The backgrounds that show a hero's quality by their colour.</summary>
public enum QualityItemType
{
    /// <summary>For large cards.</summary>
    Larger = 0,
    /// <summary>For small cells.</summary>
    Small = 1,
    /// <summary>For portraits.</summary>
    Block = 2,
    /// <summary>For the line with a hero's name or nickname.</summary>
    Title = 3,
}
