using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <summary>The base of another player, on the main camera. So far it is empty.</summary>
public sealed class MapObserveView : Component
{
    public static MapObserveView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<MapObserveView>();

    public void MapInit(int MapID)
    {
    }

    public void CloseMap() => Destroy(this);

    public void AddBuilding(SM_AddBuilding[] buildings, int pos)
    {
    }

    public void AddHero(int ServerId, int HeroId, short PosX, short PosY)
    {
    }

    public Vector2 GetPositionUI(int ServerId, bool direction) => default;

    public Vector2 GetVerticesUI(int ServerId) => default;
}
