namespace Vantor.UI.Skin;

/// <summary>A way to a look of the island.</summary>
/// <param name="skinItemInfo">What unlocks it.</param>
/// <param name="acquisitionInfo">The feature that brings the item; null for the item itself.</param>
public sealed record SkinGetItemInfo(SkinItemInfo skinItemInfo, AcquisitionModeTypeInfo? acquisitionInfo);
