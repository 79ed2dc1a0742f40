using LoginMsg;

namespace Vantor.UI.World;

/// <summary>How the lists show a server: its name, and how full it is.</summary>
internal static class ServerLook
{
    private const int _full = 3;

    public static string NameOf(int serverId)
    {
        var line = SchemeMgr.singleton.GetLineManagementInfoMgr().GetLineInfo(serverId);
        return $"<color=#ffffff>[{serverId:D4}]</color>{(line == null ? "" : Text(line.LineName, serverId.ToString()))}";
    }

    public static bool HasRoom(this MSG_RESP_SERVER_LIST.Types.ST_SERVER_INFO server) => server.LoadCnt < server.LimitCnt;

    public static Sprite? IconOf(int load, int limit)
    {
        var lines = SchemeMgr.singleton.GetLineManagementInfoMgr().aInfoList;
        var state = (float)load / limit switch { >= 1 => _full, var part when part > lines.range2 => 2, var part when part > lines.range1 => 1, _ => 0 };
        return AssetBundleLoader.GetInstance().SyncLoadAsset<Sprite>(ABResourcesFolder.GetInstance().UI.WorldMap.Icon.Icon_0_png.BundleName, $"Icon_{state}.png");
    }
}
