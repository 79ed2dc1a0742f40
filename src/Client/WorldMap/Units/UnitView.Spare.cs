namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class UnitView
{
    private const int _highlightLayer = 22;

    /// <summary>Whether a behaviour was started. Stays true after its end, until <see cref="StopBehaviourChain"/> removes the behaviour.</summary>
    public bool ContainBevId(int bevId) => currentBevChains.ContainsKey(bevId);

    /// <summary>Shows or hides an outline around the unit.</summary>
    public void SetHighlightState(bool isOn)
    {
        foreach (var kind in (ReadOnlySpan<EViewGo>)[EViewGo.Hero, EViewGo.Island, EViewGo.GuardianGod, EViewGo.Building])
        {
            var model = GetViewGo(kind);
            if (model != null)
            {
                model.SetLayerRecursively(isOn ? _highlightLayer : _layerCache, "highlight_exclude"); // parts with this name keep their layer
            }
        }
        TestHighlightUnitManager.GetInstance().SetOutlined(this, isOn);
    }
}
