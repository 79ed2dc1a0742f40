namespace Vantor.Game.Map;

/// <content>
/// Ready for use, called by nothing yet: writes the coordinates on the cells, for developers. This only works once, either for a battle or for
/// the player's own island.
/// </content>
public sealed partial class MapData
{
    /// <summary>Whether the coordinates can still be written.</summary>
    private bool IsOneNo = true;

    /// <summary>Writes the coordinates on the cells of the attacked island. Does nothing if <paramref name="isShown"/> is false.</summary>
    /// <param name="template">An object with a text, which is copied for each cell.</param>
    public void GetMapGridGo(SceneObject template, bool isShown) => WriteCoordinates(FightGrid, first: 50, last: 120, template, isShown);

    /// <summary>
    /// Writes the coordinates on the cells of the player's own island whose x and y are at least 59. At present, the grid has only one such cell.
    /// Does nothing if <paramref name="isShown"/> is false.
    /// </summary>
    /// <param name="template">An object with a text, which is copied for each cell.</param>
    public void GetMapGridGo2(SceneObject template, bool isShown) => WriteCoordinates(interiorGrid, first: 59, last: 150, template, isShown);

    /// <summary>Writes the coordinates on the cells of a grid whose x and y are both from <paramref name="first"/> to <paramref name="last"/>.</summary>
    private void WriteCoordinates(BaseGrid grid, int first, int last, SceneObject template, bool isShown)
    {
        if (!IsOneNo || !isShown)
        {
            return;
        }
        IsOneNo = false;
        foreach (var cell in grid.Cells)
        {
            if (cell.posX >= first && cell.posY >= first && cell.posX <= last && cell.posY <= last)
            {
                var label = SceneObject.Instantiate(template);
                label.Transform.Position = Building.BuildingController.GetInstance().SingleGridWorldPos2(new Vector2(cell.posX, cell.posY)) + new Vector3(0.35f, 0, 0.35f);
                label.GetComponent<WorldText>()!.Text = $"{cell.posX}-{cell.posY}";
                label.SetActive(true);
                cell.gridTxt = label;
            }
        }
    }
}
