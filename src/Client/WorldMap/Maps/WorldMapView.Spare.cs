namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class WorldMapView
{
    private static WorldMapView? _instance;

    /// <summary>That of the map that was made last; null when it has ended.</summary>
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
