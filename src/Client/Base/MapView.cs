using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <summary>The player's base, on the main camera. So far it is empty.</summary>
public sealed class MapView : GObject
{
    public static MapView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<MapView>();

    public void MapInit(int MapID) => CameraMove.GetInstance().OverLoading();

    public void CloseMap(bool closeGame)
    {
    }

    public void MapSceneShow()
    {
    }

    public void MapSceneHide(bool SetSkin)
    {
    }

    public void AddBuilding(SM_AddBuilding[] buildings, int pos)
    {
    }

    public void CreateBuilding(int buildingId, int level)
    {
    }

    public void ConfirmBuilding(bool createBool)
    {
    }

    public void SeverConfirmBuilding(bool IsCreate, SM_AddBuilding? building)
    {
    }

    public void EditBuilding(SM_AddBuilding building)
    {
    }

    public void ChangeBuilding(int severId, int buildingId, short level)
    {
    }

    public void DelBuilding(int severId)
    {
    }

    public void EmptyInteriorGrid()
    {
    }

    public void DownMoveBuilding()
    {
    }

    public void AddHero(int ServerId, int HeroId, short PosX, short PosY)
    {
    }

    public void DelHero(int ServerId)
    {
    }

    public void AddSoldier(int ServerId, int SoldierId, short PosX, short PosY, int num)
    {
    }

    public void SetFlagForm(int serverId, int form)
    {
    }

    public void SetLevelUI(int severID, bool showBool)
    {
    }

    public void GetCameraToBuilding(int serverId, Vector2 gridPosi, bool buildingUp, bool showBuildingList)
    {
    }

    public void GetCameraMoveBuilding(int serverId, Vector2 gridPosi)
    {
    }

    public void SetAnimCamera()
    {
    }

    public void ResetSetAnimCamera()
    {
    }

    public void UnCheckShader()
    {
    }

    public void UnFightDistancent()
    {
    }

    public Vector3 GetBuildingPosi(int buildingID, Vector2 pos) => default;

    public Vector2 GetPositionUI(int ServerId, bool direction) => default;

    public Vector2 GetVerticesUI(int ServerId) => default;

    public bool IsBuildingConnection(int serverId) => false;

    public Sprite? GetUserMap() => null;

    public void SetGuideMoveBuilding(int severId, Vector2 targetPos)
    {
    }

    public void SuppliesAnim(int SeverId, int num, int type, Vector2 UIpos, Transform imageGo)
    {
    }

    public void CloseResourcesEffect()
    {
    }
}
