using ChatMsg;
using Vantor.FileHelper;

namespace Vantor.Sys.Chat.Data;

/// <summary>One message of the chat.</summary>
public sealed partial class ChatMessageData : FileDataBase
{
    public int channelType;

    /// <summary>The other player of a private chat, else 0.</summary>
    public ulong targetId;

    public ulong senderId;

    /// <summary>As it was sent: with codes for emoji, and without any markup.</summary>
    public string msgContent = "";

    /// <summary>Seconds of the server's clock.</summary>
    public long sendTime;

    public string name = "";
    public int lv;
    public string faceId = "";

    /// <summary>The short name of the sender's guild, or "".</summary>
    public string guildName = "";

    public ChatMsgType msgType;

    /// <summary>Nothing translates messages yet. What a file says about it is kept.</summary>
    public string language = "";
    public bool isTranslated;
    public string translatedMsg = "";

    /// <summary>For reading from a file.</summary>
    public ChatMessageData()
    {
    }

    public ChatMessageData(int channelType, ulong targetId, TALK_BEAN talk)
    {
        this.channelType = channelType;
        this.targetId = targetId;
        senderId = talk.UserId;
        name = talk.Name;
        lv = (int)talk.Level;
        faceId = talk.FigureID;
        guildName = talk.GuildName;
        msgContent = talk.TalkContent;
        msgType = (ChatMsgType)talk.TalkMsgType;
        sendTime = talk.SendTime;
    }

    public string channelKey => ChannelData.KeyOf(channelType, targetId);

    public override void SerializeData(BinaryWriter writer)
    {
        writer.Write(channelType);
        writer.Write(targetId);
        writer.Write(senderId);
        ChatFile.WriteText(writer, msgContent);
        writer.Write(sendTime);
        ChatFile.WriteText(writer, name);
        writer.Write(lv);
        ChatFile.WriteText(writer, faceId);
        ChatFile.WriteText(writer, guildName);
        writer.Write((short)msgType);
        ChatFile.WriteText(writer, language);
        writer.Write(isTranslated);
        ChatFile.WriteText(writer, translatedMsg);
    }

    public override void DeserializeData(BinaryReader reader)
    {
        channelType = reader.ReadInt32();
        targetId = reader.ReadUInt64();
        senderId = reader.ReadUInt64();
        msgContent = ChatFile.ReadText(reader);
        sendTime = reader.ReadInt64();
        name = ChatFile.ReadText(reader);
        lv = reader.ReadInt32();
        faceId = ChatFile.ReadText(reader);
        guildName = ChatFile.ReadText(reader);
        msgType = (ChatMsgType)reader.ReadInt16();
        language = ChatFile.ReadText(reader);
        isTranslated = reader.ReadBoolean();
        translatedMsg = ChatFile.ReadText(reader);
    }
}
