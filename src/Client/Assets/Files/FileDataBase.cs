namespace Vantor.FileHelper;

/// <summary>Base class of records in the player's files on this device, such as chat messages.</summary>
public abstract partial class FileDataBase
{
    public abstract void SerializeData(BinaryWriter writer);

    public abstract void DeserializeData(BinaryReader reader);
}
