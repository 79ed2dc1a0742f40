namespace Vantor.DevTools.Dungeons;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class DEView
{
    /// <summary>As many as there are of both.</summary>
    public void RegisterPanels(string[] _names, BasePanel?[] _panels)
    {
        foreach (var (name, panel) in _names.Zip(_panels))
        {
            RegisterPanel(name, panel);
        }
    }

    /// <summary>For panels that do something in each frame.</summary>
    public void Tick()
    {
        foreach (var panel in panels.Values)
        {
            panel?.OnTick();
        }
    }

    public void UnregisterPanel(string _name) => panels.Remove(_name);
}
