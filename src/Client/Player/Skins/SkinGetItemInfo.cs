namespace Vantor.UI.Skin;

/// <summary>A way to get a look of the island: an item that unlocks it, or a feature where this item can be found.</summary>
/// <param name="skinItemInfo">The item that unlocks the look.</param>
/// <param name="acquisitionInfo">The feature where the item can be found; null for the item itself.</param>
public sealed record SkinGetItemInfo(SkinItemInfo skinItemInfo, AcquisitionModeTypeInfo? acquisitionInfo);
