using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// A player who has shown who he is: his account, and the key that proves it to the game's servers. One session is the current one;
/// one that has been replaced changes nothing more.
/// </summary>
public sealed partial class VantorSession
{
    public static VantorSession? currentSession
    {
        get => Shared.Of<Kept>().Current;
        private set => Shared.Of<Kept>().Current = value;
    }

    public VantorLoginType LoginType { get; private init; }

    public string VantorID { get; private init; } = "";

    /// <summary>Never logged, nor kept in the clear.</summary>
    public string AccessKey { get; private init; } = "";

    /// <summary>When the access key ends, in seconds since 1970.</summary>
    public long TimeToVerify { get; private set; }

    public bool IsHasBind { get; private init; }

    public string ThirdPlatformId { get; private init; } = "";

    public bool IsValid => LoginType != VantorLoginType.None && AccessKey != "";

    /// <summary>Its last second counts as good.</summary>
    public bool IsSessionExpired => DateTimeHelper.GetNowTimeStamp() > TimeToVerify;

    /// <summary>Nobody can go on with it. Here the last second is over already.</summary>
    public bool IsSessionError => !IsValid || DateTimeHelper.GetNowTimeStamp() >= TimeToVerify;

    private bool IsCurrent => currentSession == this;

    /// <summary>The player has signed in.</summary>
    /// <param name="answer">Of the account service.</param>
    /// <exception cref="Exception">Something is missing in it.</exception>
    internal static VantorSession CreateFromJsonObjectAndUpdateCurrentSession(JsonObject answer)
    {
        ModulesManager.ShareInstance.Get<VantorAccountManagementGuideline>().ClearAccountInfo();
        var data = answer["data"]!;
        var token = data["token_info"]!;
        return QuickCreate(
            VantorLoginTypeHelper.GetLoginType((string)token["type"]!), data["vantorid"]!.ToString(), data["access_token"]!.ToString(), (long)token["lifecycle"]!, (string?)token["key"] ?? "");
    }

    /// <param name="lifecycle">Seconds for which the key is good.</param>
    public static VantorSession QuickCreate(VantorLoginType type, string account, string accessKey, long lifecycle, string thirdPlatformId)
    {
        currentSession = new()
        {
            LoginType = type,
            VantorID = account,
            AccessKey = accessKey,
            TimeToVerify = DateTimeHelper.GetNowTimeStamp() + lifecycle,
            IsHasBind = true,
            ThirdPlatformId = thirdPlatformId,
        };
        currentSession.Write(_current);
        currentSession.DumpToLogCat();
        return currentSession;
    }

    /// <summary>Nothing of it is secret. What the account is called elsewhere is the player's own affair.</summary>
    public void DumpToLogCat() => UniformLogger.Info(
        nameof(VantorSession), $"loginType:{VantorLoginTypeHelper.GetLoginTypeName(LoginType)} vantorId:{VantorID} hasBind:{IsHasBind} timeToVerify:{TimeToVerify}");
}
