namespace Vantor.Game.Map;

/// <summary>The field on which a base is attacked, on the main camera. So far it is empty.</summary>
public sealed class MapFight : GObject
{
    public static MapFight GetInstance() => Camera.Main!.Owner.GetOrAddComponent<MapFight>();

    public void MapInit(int battleId, int MapID)
    {
    }

    public void CloseMap()
    {
    }

    /// <summary>The camera has come nearer, or gone away.</summary>
    public void SetCameraHeight(float height)
    {
    }
}
