namespace Vantor.FileHelper;

/// <summary>Base class of records that are stored in a player's file.</summary>
public abstract partial class FileDataBase
{
    public abstract void SerializeData(BinaryWriter writer);

    public abstract void DeserializeData(BinaryReader reader);
}
