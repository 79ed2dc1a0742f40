using Vantor.Game.Map;

namespace Vantor.Controller.Scene;

/// <summary>Opens and closes the battlefield.</summary>
public sealed class BattleSceneController : Sys_Singleton<BattleSceneController>
{
    private MapFight? _MapFight;

    /// <summary>The map id with which <see cref="OpenScene"/> was called last. The battlefield doesn't depend on it.</summary>
    public int CurMapId { get; private set; }

    public void OpenScene(int MapId)
    {
        CurMapId = MapId;
        _MapFight = MapFight.GetInstance();
        _MapFight.MapInit(battleId: 0, MapData.GetInstance().mapId);
    }

    public void CloseScene()
    {
        _MapFight.IfThere(map => map.CloseMap());
        _MapFight = null;
    }
}
