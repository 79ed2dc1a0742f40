namespace Vantor.Net.Msg;

/// <summary>Limits that the client shares with its servers.</summary>
public static partial class ConstValues
{
    /// <summary>Maximum length in bytes of a whole payload, both as it is received and after decompression.</summary>
    public const int MAX_MSG_PROBUF_BAG_SIZE = 16777216;
}
