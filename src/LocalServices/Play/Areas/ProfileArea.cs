using PushNotifyMsg;

namespace Vantor.LocalServices;

/// <summary>The player's power and rank, and the choice of push messages.</summary>
internal sealed class ProfileArea : Area
{
    /// <param name="rankOf">Returns a player's rank by power, from 1.</param>
    public ProfileArea(Session session, Func<PlayerState, int> rankOf)
        : base(session)
    {
        On<MSG_REQUEST_POWER_RANK_INFO>(_ => Send(new MSG_RESP_POWER_RANK_INFO { PowerRank = rankOf(Player), BestPowerRank = Player.BestPowerRank }));
        On<MSG_REQUEST_CHANGE_PUSH_MARK>(request => Send(SwitchPushMessages(request)));
    }

    public override void Enter()
    {
        Session.UpdatePower();
        Send(Player.Power);
    }

    /// <summary>Turns a type of push messages on or off.</summary>
    private MSG_RESP_CHANGE_PUSH_MARK SwitchPushMessages(MSG_REQUEST_CHANGE_PUSH_MARK request)
    {
        const int maxType = 32; // PushMark has 32 bits
        if (request.Type is < 1 or > maxType)
        {
            return new() { Error = (int)Refusal.Unspecified, Mark = Player.Role.PushMark };
        }
        var offFlag = 1 << (request.Type - 1);
        Player.Role.PushMark = request.BOpen ? Player.Role.PushMark & ~offFlag : Player.Role.PushMark | offFlag;
        return new() { Mark = Player.Role.PushMark };
    }
}
