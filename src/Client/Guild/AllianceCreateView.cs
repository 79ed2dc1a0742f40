using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Alliance;

/// <summary>The guild's territory, on the main camera. So far it is empty.</summary>
public sealed class AllianceCreateView : Component
{
    public static AllianceCreateView GetInstance() => Camera.Main!.Owner.GetOrAddComponent<AllianceCreateView>();

    public void MapInit(int MapID)
    {
    }

    public void CloseMap() => Destroy(this);

    public void SetCreateAndMoveControl(bool isOn)
    {
    }

    public void UnCheckShader()
    {
    }

    public void EmptyBuilding()
    {
    }

    public void AddBuilding(SM_AddBuilding[] buildings, int index)
    {
    }

    public void AddBuilding(SM_AddBuilding building, int index)
    {
    }

    public void CreateBuilding(int buildingId, int level)
    {
    }

    public void ConfirmBuilding(bool create)
    {
    }

    public void SeverConfirmBuilding(bool accepted, SM_AddBuilding? building)
    {
    }

    public Vector2 GetPositionUI(int serverId, bool direction) => default;

    public Vector2 GetVerticesUI(int serverId) => default;
}
