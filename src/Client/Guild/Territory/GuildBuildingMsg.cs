namespace Vantor.Game.Alliance;

/// <summary>Tells the screens what the player does with the guild's buildings.</summary>
public sealed class GuildBuildingMsg : Building.BuildingMsg
{
    protected override void Send(SysMessageTypes kind, object? data, bool isSuccess = true) => base.Send(kind switch
    {
        SysMessageTypes.SMT_CreateMoveBuilding => SysMessageTypes.SMT_GuildBuilding_CreateMove,
        SysMessageTypes.SMT_UnCreateBuilding => SysMessageTypes.SMT_GuildBuilding_UnCreate,
        SysMessageTypes.SMT_StartMoveBuilding => SysMessageTypes.SMT_GuildBuilding_StartMove,
        SysMessageTypes.SMT_MoveBuilding => SysMessageTypes.SMT_GuildBuilding_Move,
        SysMessageTypes.SMT_Selected => SysMessageTypes.SMT_GuildBuilding_Selected,
        SysMessageTypes.SMT_UnCheck => SysMessageTypes.SMT_GuildBuilding_UnCheck,
        SysMessageTypes.SMT_MobileProgress => SysMessageTypes.SMT_GuildBuilding_MobileProgress,
        _ => kind,
    }, data, isSuccess);
}
