namespace Vantor.Game.WorldMap;

/// <summary>The level, name and guild of an island's owner.</summary>
public sealed class HUD_3D_Player : HUD_3D_Base
{
    private const int _ownSortingOrder = 4;
    private const int _othersSortingOrder = 1;

    protected override Vector3 OffsetFromUnit => new(0, 0, -100);

    /// <param name="param">Not needed by this label.</param>
    public override void RefreshUI(object? param)
    {
        Controls.ShowOwner(unitId);
        GetComponent<WorldPicture>()!.SortingOrder = unitId == PlayerSys.OwnId ? _ownSortingOrder : _othersSortingOrder;
    }

    protected override void OnSecond(float elapsed) => RefreshUI(null);
}
