using Vantor.Game.Map;

namespace Vantor.Controller.Scene;

/// <summary>Opens and closes the battlefield of two islands.</summary>
public sealed class BattleSceneController : Sys_Singleton<BattleSceneController>
{
    private MapFight? _MapFight;

    public int CurMapId { get; private set; }

    public void OpenScene(int MapId)
    {
        CurMapId = MapId;
        _MapFight = MapFight.GetInstance();
        _MapFight.MapInit(0, MapData.GetInstance().mapId);
    }

    public void CloseScene()
    {
        _MapFight.IfThere(map => map.CloseMap());
        _MapFight = null;
    }
}
