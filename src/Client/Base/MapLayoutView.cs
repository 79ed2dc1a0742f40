using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <summary>A layout of the base being arranged, on the main camera. So far it is empty.</summary>
public sealed class MapLayoutView : Component
{
    public static MapLayoutView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<MapLayoutView>();

    public void MapInit(int MapID)
    {
    }

    public void CloseMap() => Destroy(this);

    public void AddBuilding(SM_AddBuilding building, int index)
    {
    }

    public void CreateBuilding(SM_AddBuilding building)
    {
    }

    public void DelBuilding(int ServerId)
    {
    }

    public void AddHero(int ServerId, int HeroId, short PosX, short PosY)
    {
    }

    public void DelHero(int ServerId)
    {
    }

    public void SetFlagForm(int ServerId, int form)
    {
    }

    public void MineReset()
    {
    }

    public void GetCameraToBuilding(int ServerId, Vector2 gridPosi)
    {
    }

    public void UnCheckShader()
    {
    }

    public int[]? SelectAnnex(int ServerId) => null;

    public Sprite? GetUserMap() => null;

    public Vector2 GetPositionUI(int ServerId, bool direction) => default;

    public Vector2 GetVerticesUI(int ServerId) => default;

    public SM_AddBuilding[]? IsBuildingConnection() => null;
}
