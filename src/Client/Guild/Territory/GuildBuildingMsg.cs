using Vantor.Game.Building;

namespace Vantor.Game.Alliance;

/// <summary>Tells the screens what the player does with the buildings of a guild's territory.</summary>
public sealed class GuildBuildingMsg : MapLayoutMsg
{
    protected override void Send(SysMessageTypes kind, int result, object data) => base.Send(kind switch
    {
        SysMessageTypes.SMT_MapLayoutBuilding_Selected => SysMessageTypes.SMT_GuildBuilding_Selected,
        SysMessageTypes.SMT_MapLayoutBuilding_MobileProgress => SysMessageTypes.SMT_GuildBuilding_MobileProgress,
        SysMessageTypes.SMT_MapLayoutBuilding_UnCheck => SysMessageTypes.SMT_GuildBuilding_UnCheck,
        _ => kind,
    }, result, data);
}
