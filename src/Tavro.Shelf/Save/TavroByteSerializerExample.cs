using System.Numerics;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>The bytes of a save: how they are written and read, and how to read some out of an array of one's own.</summary>
public static class TavroByteSerializerExample
{
    extension(TavroByteSerializer)
    {
        /// <param name="index">Where it begins; afterwards where the next value does.</param>
        public static Vector3 DeserializeVector3(byte[] bytes, ref int index) => Next(bytes, ref index, 12).DeserializeVector3();

        /// <inheritdoc cref="DeserializeVector3"/>
        public static Quaternion DeserializeQuaternion(byte[] bytes, ref int index) => Next(bytes, ref index, 16).DeserializeQuaternion();

        /// <summary>Writes one of each kind, reads them back in the same order, and shows both in the log.</summary>
        public static void Example()
        {
            var random = GameLoop.Current.Random;
            float Any() => random.Range(-100f, 100f);
            var flat = new Vector2(Any(), Any());
            var place = new Vector3(Any(), Any(), Any());
            var turn = Quaternion.CreateFromYawPitchRoll(Any(), Any(), Any());
            float part = Any();
            int count = random.Range(0, 100);
            double exact = Any();
            const string text = "Bun and butter";
            bool isOn = random.Chance(50);
            var type = typeof(TavroByteSerializer);
            Log.Info("A save is bytes without names: whoever reads them knows their order.");
            Log.Info($"--- Before ---\n{flat} {place} {turn} {part} {count} {exact} {text} {isOn} {type}");

            Log.Info("--- Serialize ---");
            var written = new TavroByteSerializer();
            written.Serialize(flat);
            written.Serialize(place);
            written.Serialize(turn);
            written.Serialize(part);
            written.Serialize(count);
            written.Serialize(exact);
            written.Serialize(text);
            written.Serialize(isOn);
            written.Serialize(type);

            Log.Info("--- Deserialize ---");
            var read = new TavroByteSerializer(written.ByteArray);
            Log.Info($"--- After ---\n{read.DeserializeVector2()} {read.DeserializeVector3()} {read.DeserializeQuaternion()} {read.DeserializeFloat()} "
                + $"{read.DeserializeInt()} {read.DeserializeDouble()} {read.DeserializeString()} {read.DeserializeBool()} {read.DeserializeType()}");
        }
    }

    private static TavroByteSerializer Next(byte[] bytes, ref int index, int count)
    {
        int start = index;
        index = Math.Min(start + count, bytes.Length);
        return new(bytes[start..index]);
    }
}
