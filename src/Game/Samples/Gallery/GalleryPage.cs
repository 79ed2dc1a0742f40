using Vantor.UI;

namespace Vantor.Samples;

/// <summary>A page of the gallery, which shows all controls and panels: the tab, the skin in content/ui/Gallery, and the method that fills it.</summary>
internal sealed record GalleryPage(string Tab, string Skin, Action<ControlIndex> Fill);
