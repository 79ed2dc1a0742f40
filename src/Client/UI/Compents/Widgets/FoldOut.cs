namespace Vantor.UI.Compents;

/// <summary>Marks a menu that a page folds out over itself for a moment: the back key folds it in before it closes the page.</summary>
public sealed class FoldOut : Component
{
    private Action? _foldIn;

    /// <param name="foldIn">Where hiding the menu isn't all.</param>
    public static void Mark(SceneObject menu, Action? foldIn = null) => menu.GetOrAddComponent<FoldOut>()._foldIn = foldIn;

    /// <summary>False if nothing is folded out on the page.</summary>
    public static bool FoldIn(SceneObject page)
    {
        if (page.GetComponentsInChildren<Dropdown>().Find(static list => list.IsOpen) is var list && list != null)
        {
            list.Close();
            return true;
        }
        var menu = page.GetComponentInChildren<FoldOut>();
        if (menu == null)
        {
            return false;
        }
        if (menu._foldIn == null)
        {
            menu.Owner.SetActive(false);
        }
        else
        {
            menu._foldIn();
        }
        return true;
    }
}
