namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet: the state of the views.</content>
public sealed partial class MapData
{
    /// <summary>The name of the live view: "MapView" (also for layouts and visits), "MapFight" or "KingExpedtion"; null for any other.</summary>
    public string? mapLay => SceneController.Live switch
    {
        MapView or LayoutGridView => "MapView",
        MapFight => "MapFight",
        KingExpedtionView => "KingExpedtion",
        _ => null,
    };

    /// <summary>Whether there are limited-time events. Meant for their shop on the island, which doesn't exist yet.</summary>
    public bool GetDisplayTimeLimitShop() => DisplayTimeLimitShop;

    /// <summary>Whether the battlefield is closed: from the end of a battle until the next one is loaded.</summary>
    public bool GetEndBattle() => isEndBattle;

    /// <summary>Whether the tutorial lets a hero land at a point. Always true outside of the tutorial.</summary>
    public bool GetHeroDown(Vector3 point)
    {
        var isLimited = downHeroBool;
        var (center, halfSize) = (downHeroPosi, heroPosioffset);
        Log.Info($"x {center.X - halfSize.X} {center.X + halfSize.X}");
        Log.Info($"z {center.Z - halfSize.Z} {center.Z + halfSize.Z}");
        Log.Info($"point {point}");
        var distance = Vector3.Abs(point - center);
        return !isLimited || (distance.X <= halfSize.X && distance.Z <= halfSize.Z);
    }

    /// <summary>Whether <see cref="Addlian"/> was called for a side of the building.</summary>
    /// <param name="side">"left", "right", "top" or "down".</param>
    public bool ContainTweemerDic(string side) => lianDic.ContainsKey(side);
}
