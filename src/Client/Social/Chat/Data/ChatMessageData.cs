using ChatMsg;
using Vantor.FileHelper;

namespace Vantor.Sys.Chat.Data;

/// <summary>A message of the chat.</summary>
public sealed partial class ChatMessageData : FileDataBase
{
    public int channelType;

    /// <summary>Id of the other player in a private chat; otherwise 0.</summary>
    public ulong targetId;

    public ulong senderId;

    /// <summary>The text as it was sent. Codes such as "[0_4]" stand for emoji.</summary>
    public string msgContent = "";

    /// <summary>When the message was sent, in seconds of the server clock.</summary>
    public long sendTime;

    /// <summary>Name of the sender.</summary>
    public string name = "";

    /// <summary>Level of the sender.</summary>
    public int lv;

    /// <summary>Id of the sender's portrait.</summary>
    public string faceId = "";

    /// <summary>Short name of the sender's guild; empty without a guild.</summary>
    public string guildName = "";

    public ChatMsgType msgType;

    /// <summary>Not used, because messages aren't translated yet. The value from a file is kept.</summary>
    public string language = "";

    /// <summary>Not used, because messages aren't translated yet. The value from a file is kept.</summary>
    public bool isTranslated;

    /// <summary>Not used, because messages aren't translated yet. The value from a file is kept.</summary>
    public string translatedMsg = "";

    /// <summary>Creates an empty message, to be read from a file.</summary>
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
