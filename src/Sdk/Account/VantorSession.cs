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

    public bool IsSessionExpired => DateTimeHelper.GetNowTimeStamp() >= TimeToVerify;

    private bool IsCurrent => currentSession == this;

    /// <summary>The player has signed in.</summary>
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
        return currentSession;
    }
}
