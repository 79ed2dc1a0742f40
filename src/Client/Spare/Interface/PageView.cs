namespace Vantor.UI.Compents;

/// <summary>Holds two page objects: the visible page and the next one. The caller fills the pages and turns them.</summary>
public sealed class PageView : Component
{
    /// <summary>Number of pages in the content. There are always only two page objects.</summary>
    public int _PageCount { get; private set; }

    public SceneObject? _PagePrefab { get; private set; }

    /// <summary>The two page objects; empty before <see cref="Init"/>.</summary>
    public SceneObject[] PageArray { get; private set; } = [];

    /// <summary>Creates the two pages. Existing pages are kept if the template hasn't changed.</summary>
    public void Init(int PageCount, SceneObject template)
    {
        _PageCount = PageCount;
        if (_PagePrefab == template)
        {
            return;
        }
        _PagePrefab = template;
        Array.ForEach(PageArray, Destroy);
        PageArray = [CreatePage(), CreatePage()];
    }

    private SceneObject CreatePage()
    {
        var page = SceneObject.Instantiate(_PagePrefab!, Transform);
        var transform = (RectTransform)page.Transform;
        transform.AnchorMin = transform.AnchorMax = transform.Pivot = new Vector2(0, 1);
        return page;
    }
}
