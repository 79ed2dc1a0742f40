namespace Vantor.Engine;

/// <summary>A group of toggles: when one is switched on, the others are switched off. Toggles of inactive objects don't count.</summary>
[ForContent]
public sealed class ToggleGroup : Component
{
    /// <summary>Whether the toggle that is on may be switched off, so that none is on.</summary>
    public bool AllowsNone;

    private readonly List<Toggle> _toggles = [];

    internal void Add(Toggle toggle)
    {
        if (!_toggles.Contains(toggle))
        {
            _toggles.Add(toggle);
        }
    }

    internal void Remove(Toggle toggle) => _toggles.Remove(toggle);

    internal bool MaySwitchOff(Toggle toggle) => AllowsNone || _toggles.Exists(other => other.IsOn && other != toggle);

    internal void SwitchOffOthers(Toggle chosen)
    {
        foreach (var toggle in _toggles.ToArray())
        {
            if (toggle != chosen && toggle.IsOn)
            {
                toggle.IsOn = false;
            }
        }
    }
}
