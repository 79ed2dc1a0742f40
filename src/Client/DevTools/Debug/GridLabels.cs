using Vantor.Game.Map;

namespace Vantor.DevTools;

/// <summary>Writes the coordinates of cells over the ground of the island, to find positions from logs and tables.</summary>
public static class GridLabels
{
    private const string _name = "Cells";

    /// <summary>Only every fifth cell in each direction has a label.</summary>
    private const int _step = 5;

    /// <summary>Font size of the labels.</summary>
    private const int _size = 150;

    /// <summary>Shows the labels, or removes them if they are visible.</summary>
    public static void Toggle()
    {
        var existing = Scene.Find(_name);
        if (existing != null)
        {
            EngineObject.Destroy(existing);
            return;
        }
        var labels = new SceneObject(_name).Transform;
        var cells = MapData.GetInstance().GetInteriorGrid();
        for (var x = 0; x < cells.GetLength(0); x += _step)
        {
            for (var y = 0; y < cells.GetLength(1); y += _step)
            {
                var label = new SceneObject("Cell", new Transform(), labels).AddComponent<WorldText>();
                (label.Text, label.FontSize) = ($"{x}-{y}", _size);
                label.Transform.Position = new Vector3(x + 0.5f, 1, y + 0.5f) * BaseGrid.CellSize;
                label.Transform.Rotation = Camera.Main!.Transform.Rotation;
            }
        }
    }
}
