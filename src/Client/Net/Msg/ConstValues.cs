namespace Vantor.Net.Msg;

/// <summary>Limits that the client shares with its servers.</summary>
public static partial class ConstValues
{
    /// <summary>The longest payload of a message, whole, deciphered and decompressed.</summary>
    public const int MAX_MSG_PROBUF_BAG_SIZE = 16777216;
}
