namespace Vantor.FileHelper;

/// <summary>A record kept in a player's file, in bytes or as text.</summary>
public abstract class FileDataBase
{
    public abstract void SerializeData(BinaryWriter writer);

    public abstract void DeserializeData(BinaryReader reader);

    public abstract void SerializeData(TextWriter writer);

    public abstract void DeserializeData(TextReader reader);
}
