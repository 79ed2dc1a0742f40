using Vantor.Sys.Building;

namespace Vantor.UI.LayoutManager;

/// <summary>Tells the player that the server has refused a layout.</summary>
internal static class LayoutRefusals
{
    private const int _buildersFirst = 601009;

    /// <summary>The island can't be laid out anew while something on it is being built.</summary>
    public static void Show(string refusal) =>
        Toast(BuildingSys.GetInstance().GetBuildingListCount() > 0 ? $"{refusal}\n{Text(_buildersFirst)}" : refusal);
}
