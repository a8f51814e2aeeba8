using System.Runtime.InteropServices;
using System.Text;
using Tavro.Engine;

namespace Tavro.Backend;

/// <summary>What is written on the keys of this player's keyboard. Keys are read by their place, and the one that is W in the US is Z in France; the window
/// library does not tell, so the system is asked. Where it cannot be, keys are called as in the US.</summary>
internal static class KeyboardLayout
{
    /// <summary>The number of a row's first key, the same on all systems here, and the keys that follow. Digits stand in the same place everywhere.</summary>
    private static readonly (int First, string[] Keys)[] _rows =
    [
        (12, ["Minus", "Equal"]), (16, ["Q", "W", "E", "R", "T", "Y", "U", "I", "O", "P", "LeftBracket", "RightBracket"]),
        (30, ["A", "S", "D", "F", "G", "H", "J", "K", "L", "Semicolon", "Apostrophe", "Grave"]),
        (43, ["Backslash", "Z", "X", "C", "V", "B", "N", "M", "Comma", "Period", "Slash"]),
    ];

    /// <summary>
    /// Up to here letters are Latin ones. Keyboards with others have the Latin ones of the US beside them, and players call the keys by those.
    /// </summary>
    private const char LastLatin = '\u024F';

    public static Dictionary<string, string> ReadLetters()
    {
        Dictionary<string, string> letters = [];
        try
        {
            using ISystem? system = OperatingSystem.IsWindows() ? new Windows() : OperatingSystem.IsLinux() ? new X11() : null;
            if (system == null)
                return letters;
            foreach (var (first, keys) in _rows)
                for (int i = 0; i < keys.Length; i++)
                {
                    char letter = char.ToUpperInvariant(system.Read(first + i));
                    if (char.IsLetter(letter) && letter > LastLatin)
                        return [];
                    if (letter > ' ')
                        letters[keys[i]] = $"{letter}";
                }
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Info($"Nobody knows what is written on the keys: {e.Message}");
        }
        return letters;
    }

    private interface ISystem : IDisposable
    {
        /// <summary>What a key writes by itself; 0 when that is nothing.</summary>
        char Read(int key);
    }

    private sealed class Windows : ISystem
    {
        private const uint ToKey = 1, ToCharacter = 2;

        private readonly nint _layout = GetKeyboardLayout(0);

        public char Read(int key) => (char)MapVirtualKeyExW(MapVirtualKeyExW((uint)key, ToKey, _layout), ToCharacter, _layout);

        public void Dispose() { }

        [DllImport("user32")]
        private static extern nint GetKeyboardLayout(uint thread);

        [DllImport("user32")]
        private static extern uint MapVirtualKeyExW(uint code, uint type, nint layout);
    }

    private sealed unsafe class X11 : ISystem
    {
        private const int FirstCode = 8, CoreKeyboard = 0x100, StateSize = 64;
        private const uint LastLatinTable = 0x3FF, LastTable = 0x1FFF, Accents = 0xFE50, Unicode = 0x1000000;
        private const int Latin1 = 28591;
        private const char Foreign = '\u0416';

        private readonly nint _display = XOpenDisplay(0);
        private readonly int _group;

        public X11()
        {
            // Its first byte is the one of several layouts that is in use.
            byte* state = stackalloc byte[StateSize];
            if (_display != 0 && XkbGetState(_display, CoreKeyboard, state) == 0)
                _group = *state;
        }

        public char Read(int key)
        {
            uint sign = _display == 0 ? 0 : (uint)XkbKeycodeToKeysym(_display, (byte)(key + FirstCode), _group, 0);
            return sign switch
            {
                // One table after the other, as texts were written in before there was one for all. Of other letters it is enough to know that they are none
                // of these.
                <= LastLatinTable => (CodePagesEncodingProvider.Instance.GetEncoding(Latin1 + (int)(sign >> 8)) ?? Encoding.Latin1).GetString([(byte)sign])[0],
                <= LastTable => Foreign,
                >= Accents and < Accents + 13 => "`\u00B4^~\u00AF\u02D8\u02D9\u00A8\u00B0\u02DD\u02C7\u00B8\u02DB"[(int)(sign - Accents)],
                >= Unicode => (char)(sign - Unicode),
                _ => default,
            };
        }

        public void Dispose()
        {
            if (_display != 0)
                _ = XCloseDisplay(_display);
        }

        [DllImport("libX11.so.6")]
        private static extern nint XOpenDisplay(nint name);

        [DllImport("libX11.so.6")]
        private static extern int XCloseDisplay(nint display);

        [DllImport("libX11.so.6")]
        private static extern int XkbGetState(nint display, uint device, byte* state);

        [DllImport("libX11.so.6")]
        private static extern nuint XkbKeycodeToKeysym(nint display, byte key, int group, int level);
    }
}
