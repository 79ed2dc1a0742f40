namespace Vantor.FileHelper;

/// <summary>A record kept in a player's file.</summary>
public abstract partial class FileDataBase
{
    public abstract void SerializeData(BinaryWriter writer);

    public abstract void DeserializeData(BinaryReader reader);
}
