namespace Vantor.UI.Compents;

/// <summary>Marks a part of a screen that opens and closes like a dropdown. The back key closes it before the screen.</summary>
[ForContent]
public sealed class PopUpMenu : Component
{
    /// <summary>Raised when the back key has closed the menu.</summary>
    public event Action? Closed;

    /// <summary>Closes the open menus and dropdowns of a skin. Returns false if none is open.</summary>
    public static bool CloseAll(SceneObject skin)
    {
        var menus = skin.GetComponentsInChildren<PopUpMenu>(); // without closed menus, because these are inactive
        foreach (var menu in menus)
        {
            menu.Owner.SetActive(false);
            menu.Closed?.Invoke();
        }
        var hasClosedAny = menus.Count > 0;
        foreach (var list in skin.GetComponentsInChildren<Dropdown>())
        {
            hasClosedAny |= list.IsOpen;
            list.Close();
        }
        return hasClosedAny;
    }
}
