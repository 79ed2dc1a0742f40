namespace Vantor.UI.World;

/// <summary>What lists show for a server: its name, and an icon for how full it is.</summary>
internal static class ServerLook
{
    /// <summary>Returns the number and name of a server as text for a label, with a colour tag.</summary>
    public static string NameOf(int serverId)
    {
        var server = SchemeMgr.singleton.GetLineManagementInfoMgr().GetLineInfo(serverId);
        return $"<color=#ffffff>[{serverId:D4}]</color>{(server == null ? "" : Text(server.LineName, serverId.ToString()))}";
    }

    /// <summary>Returns the icon for how full a server is.</summary>
    /// <param name="load">Number of players on the server.</param>
    /// <param name="limit">Number of players for whom it has room.</param>
    public static Sprite? IconOf(int load, int limit)
    {
        var table = SchemeMgr.singleton.GetLineManagementInfoMgr().aInfoList;
        var icons = ABResourcesFolder.GetInstance().UI.WorldMap.Icon;
        var icon = ((float)load / limit) switch
        {
            >= 1 => icons.Icon_3_png, // full
            var part when part > table.range2 => icons.Icon_2_png, // crowded
            var part when part > table.range1 => icons.Icon_1_png, // busy
            _ => icons.Icon_0_png,
        };
        return AssetBundleLoader.GetInstance().SyncLoadAsset<Sprite>(icon);
    }
}
