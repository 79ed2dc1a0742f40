using MapMsg;
using Vantor.Game.WorldMap;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>The tutorial's map. No server knows of it, so the player's home is put there from what is known of him.</summary>
public sealed class NewGuideMapSys : MapKindSys<NewGuideMapSys, NewGuideMap>
{
    /// <summary>The map's region in which the home stands.</summary>
    private const int _start = 1;

    public override bool hasSelfUser => true;

    public override EM_MAP_TYPE kind => EM_MAP_TYPE.EMapTypeNone;

    public void Init(WorldMapData data)
    {
        if (data.allRegions.TryGetValue(_start, out var cells))
        {
            CreatePlayer(data.diamondLayoutGridData.GetServerWorldPosByHomePos(cells[0].x, cells[0].y));
        }
    }

    private void CreatePlayer(Vector2Int place)
    {
        WorldMapSystem.LogError("NewGuideMapSys - CreatePlayer c_world_pos:{0}", map!.GetClientWorldPosByServerWorldPos(place));
        var player = PlayerSys.GetInstance().GetPlayerData();
        CommonAddRoleToWorldMap(new CastleState
        {
            Info = new()
            {
                BaseInfo = new() { UserId = PlayerSys.OwnId, Name = player.Name, Lvl = (int)player.Level, FaceId = player.FaceId, FaceFrame = player.FaceFrame },
                CoreLvl = 1,
                Skin = player.SkinId,
                StayPoint = new() { X = place.x, Y = place.y },
            },
        });
    }
}
