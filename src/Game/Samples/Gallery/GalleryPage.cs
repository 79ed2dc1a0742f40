using Vantor.UI;

namespace Vantor.Samples;

/// <summary>A page of the gallery of controls and panels: its tab, its skin in content/ui/Gallery, and the method that fills the skin.</summary>
internal sealed record GalleryPage(string Tab, string Skin, Action<ControlIndex> Fill);
