using Vantor.UI;

namespace Vantor.Samples;

/// <summary>A page of the gallery of controls and panels. Its skin is in content/ui/Gallery.</summary>
internal sealed record GalleryPage(string Tab, string Skin, Action<ControlIndex> Fill);
