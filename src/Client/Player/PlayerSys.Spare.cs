using AccountMsg;
using Vantor.Sys.KingExpedition;

namespace Vantor.Sys.Player;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class PlayerSys
{
    public void RequestUpdateFaceFrame(uint FaceFrame) => RequestUpdatePlayerInfo(EM_ACCOUNT_ATTR_TYPE.EAatFaceFrame, new() { Uint32Val = FaceFrame });

    public uint GetResource_Exp() => _PlayerResource.Exp;

    public ulong GetPlayerOnLineKingExpRewardTime() => _PlayerData.PlayerOnLineTime;

    public void SetPlayerKingExpRewardTime() =>
        _PlayerData.PlayerOnLineTime = KingExpeditionSys.GetInstance().GetKingExpeditionData()?.T1 ?? _PlayerData.PlayerOnLineTime;
}
