namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class WorldMapView
{
    /// <summary>Returns the instance for the map that was created last; null if it has been destroyed.</summary>
    public static WorldMapView? GetInstance()
    {
        if (_instance == null)
        {
            Log.Error("WorldMapView.instance is NULL");
            return null;
        }
        return _instance;
    }
}
