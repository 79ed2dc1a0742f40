namespace Vantor;

public static partial class Utility
{
    /// <summary>Times as seconds since 1970.</summary>
    public static class DateTime
    {
        public static global::System.DateTime GetUtcDateTimeFromTimeStamp(long ts) => global::System.DateTime.UnixEpoch.AddSeconds(ts);

        /// <summary>On the player's clock.</summary>
        public static global::System.DateTime GetDateTimeFromUnixTimeStamp(long uTimeStamp) => DateTimeOffset.FromUnixTimeSeconds(uTimeStamp).LocalDateTime;

        public static long GetUnixTimeStampFromNowTime() => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

        /// <summary>When the player's clock shows what UTC shows now.</summary>
        public static long GetUnixTimeStampFromUtcNowTime() => GetUnixTimeStampFromNowTime() - (long)DateTimeOffset.Now.Offset.TotalSeconds;
    }
}
