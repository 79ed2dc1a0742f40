namespace Vantor.UI.UIResources;

/// <summary>The pictures for a hero's quality.</summary>
public enum QualityItemType
{
    Larger = 0,
    Small = 1,
    Block = 2,
    Title = 3,
}
