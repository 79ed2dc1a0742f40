namespace Vantor.SDK;

public static class UDIDManager
{
    /// <summary>This device, in 32 hexadecimal digits. A guest has no other password: it goes to the maker's servers only, and into no log.</summary>
    public static string GetUDID() => Device.Id;
}
