using Vantor.Battle;

namespace Vantor.LocalServices;

/// <summary>Duels between players who have met on the world map. Nobody loses anything in them.</summary>
internal sealed class DuelArea : Area
{
    private readonly WorldMap _map;

    public DuelArea(Session session, WorldMap map)
        : base(session)
    {
        _map = map;
        On<MSG_REQUEST_MAP_PVP>(request =>
        {
            _map.OpenForDuels(Player.Role.UserId, request.IsPvp);
            Send(new MSG_RESP_MAP_PVP { IsPvp = request.IsPvp });
            Session.Map.TellOwn();
        });
        On<MSG_REQUEST_MAP_ATK_PLAYER>(request => Challenge(request.TargetUserId));
    }

    private void Challenge(ulong user)
    {
        var home = _map.Find(user);
        var refusal = home?.Info switch
        {
            { IsPvp: true } info when info.InvincibleEndTm <= Clock.Seconds => MapRetCode.Msg_Error_Map_None,
            { IsPvp: true } => MapRetCode.Msg_Error_Map_Invincible,
            _ => MapRetCode.Msg_Error_Map_PlayerNotPVP,
        };
        if (refusal == MapRetCode.Msg_Error_Map_None)
        {
            Battles.Attack(E_CombatType.PVP, user);
            return;
        }
        Send(new MSG_RESP_MAP_ATK_PLAYER { RetCode = (int)refusal });
    }
}
