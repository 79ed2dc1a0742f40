namespace Vantor.DevTools.Dungeons;

/// <summary>Covers the editor until the tables are loaded.</summary>
public sealed class Panel_Loading : BasePanel
{
    public override void InitialPanel(DEView _mgr) => mainPanel = FindRoot(_mgr, "Pnl_Loading");

    public override void OnStart() => OnOpen(null);
}
