using MapMsg;
using Vantor.Game.WorldMap;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.Sys.WorldMap;

/// <summary>The system of a map for the tutorial. The map isn't used yet. It exists only in the client.</summary>
public sealed class NewGuideMapSys : MapKindSys<NewGuideMapSys, NewGuideMap>
{
    /// <summary>Id of the region where the player's island stands.</summary>
    private const int _startRegion = 1;

    public override bool hasSelfUser => true;

    public override EM_MAP_TYPE mapType => EM_MAP_TYPE.EMapTypeNone;

    /// <summary>Puts the player's island on the first cell of its region.</summary>
    public void Init(WorldMapData data)
    {
        if (data.allRegions.TryGetValue(_startRegion, out var cells))
        {
            CreatePlayer(data.diamondLayoutGridData.GetServerWorldPosByHomePos(cells[0].x, cells[0].y));
        }
    }

    /// <summary>Does nothing, because the scene controller frees the map.</summary>
    public override void Clear()
    {
    }

    private void CreatePlayer(Vector2Int position)
    {
        WorldMapSystem.LogError("NewGuideMapSys - CreatePlayer c_world_pos:{0}", map!.GetClientWorldPosByServerWorldPos(position)); // for developers, not an error
        var player = PlayerSys.GetInstance().GetPlayerData();
        CommonAddRoleToWorldMap(new CastleState
        {
            Info = new()
            {
                BaseInfo = new() { UserId = PlayerSys.OwnId, Name = player.Name, Lvl = (int)player.Level, FaceId = player.FaceId, FaceFrame = player.FaceFrame },
                CoreLvl = 1,
                Skin = player.SkinId,
                StayPoint = new() { X = position.x, Y = position.y },
            },
        });
    }
}
