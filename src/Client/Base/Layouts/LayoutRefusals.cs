using Vantor.Sys.Building;

namespace Vantor.UI.LayoutManager;

/// <summary>Tells the player that the server has refused a layout.</summary>
internal static class LayoutRefusals
{
    private const int _buildersFirstText = 601009;

    /// <summary>Shows a refusal. If something is being built, adds that the builders have to finish first.</summary>
    public static void Show(string refusal)
    {
        var areBuildersAtWork = BuildingSys.GetInstance().GetBuildingListCount() > 0;
        Toast(areBuildersAtWork ? $"{refusal}\n{Text(_buildersFirstText)}" : refusal);
    }
}
