namespace Vantor.UI.Main;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class PlayerResourcesPanel
{
    public void ShowArenaRes() => Arrange(shown: [_res2], hidden: [_items[0], _items[1], _gold, _crystal]);

    public void ShowPlayerResourcesIcon(bool show)
    {
        _gold.IsShown = show;
        _crystal.IsShown = show;
        _res2.IsShown = !show;
    }
}
