namespace Vantor.DevTools.Dungeons;

/// <content>These members are ready for use, but nothing calls them yet. The class keeps the panels of the dungeon editor.</content>
public sealed partial class DEView
{
    /// <summary>Registers several panels. Ignores surplus names or panels.</summary>
    public void RegisterPanels(string[] _names, BasePanel?[] _panels)
    {
        foreach (var (name, panel) in _names.Zip(_panels))
        {
            RegisterPanel(name, panel);
        }
    }

    /// <summary>Updates all panels. Has to be called every frame.</summary>
    public void Tick()
    {
        foreach (var panel in panels.Values)
        {
            panel?.OnTick();
        }
    }

    public void UnregisterPanel(string _name) => panels.Remove(_name);
}
