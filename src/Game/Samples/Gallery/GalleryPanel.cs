/*
 * Shows one page of the gallery at a time, chosen by tabs. OnCreate connects the tabs in _pages to
 * Show and opens the first page. Show destroys the current page, creates the new one from its skin
 * and marks its tab, so a page starts afresh whenever its tab is clicked.
 */
using Vantor.ABManager;
using Vantor.Engine;
using Vantor.UI;
using Vantor.UI.Base;

namespace Vantor.Samples;

/// <summary>The panel that shows developers all kinds of controls and panels, with a tab for each page.</summary>
internal sealed class GalleryPanel : UIBase_Main
{
    private static readonly GalleryPage[] _pages =
    [
        new("Tab_Parts", "GalleryParts", GalleryParts.Fill),
        new("Tab_Dialogs", "GalleryDialogs", GalleryDialogs.Fill),
        new("Tab_Panels", "GalleryPanels", GalleryPanels.Fill),
        new("Tab_Icons", "GalleryIcons", GalleryIcons.Fill),
    ];

    private SceneObject? _page;

    public override AssetInfo GetSkinAssetInfo() => new(Gallery.Bundle, "Gallery.prefab");

    public override void OnCreate()
    {
        foreach (var page in _pages)
        {
            Controls.OnClick(page.Tab, () => Show(page));
        }
        Show(_pages[0]);
    }

    private void Show(GalleryPage page)
    {
        Destroy(_page);
        _page = ResourcesManager.Instance.Instantiate(new(Gallery.Bundle, page.Skin + ".prefab"), Controls.Get("GO_Page").Transform)!;
        // Fill looks up controls by name, so the skin has to be instantiated first.
        page.Fill(_page.GetComponent<ControlIndex>()!);
        foreach (var other in _pages)
        {
            Controls.Get(other.Tab).Transform.Find("Select")!.Owner.SetActive(other == page);
        }
    }
}
