using AccountMsg;

namespace Vantor.Sys.Player;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class PlayerSys
{
    /// <summary>Requests another frame around the player's portrait.</summary>
    /// <param name="FaceFrame">Id of the frame.</param>
    public void RequestUpdateFaceFrame(uint FaceFrame) => RequestUpdatePlayerInfo(EM_ACCOUNT_ATTR_TYPE.EAatFaceFrame, new() { Uint32Val = FaceFrame });

    /// <summary>Returns how much hero experience the player has.</summary>
    public uint GetResource_Exp() => _PlayerResource.Exp;
}
