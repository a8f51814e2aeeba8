using System.ComponentModel;
using System.Diagnostics;
using System.Net;
using System.Net.Mail;
using System.Runtime.InteropServices;
using Tavro.Engine;

namespace Tavro.Shelf;

/// <summary>Letters to us: the player's own mail program opens with the form filled in, or a server sends one.</summary>
public static class TavroEmail
{
    private const int Port = 587;

    /// <summary>The server that sends; empty while there is none.</summary>
    public static string SmtpHost { get; set; } = "";

    /// <summary>False when it was not sent; the reason is in the log, the password never.</summary>
    public static bool Send(string from, string password, string to, string subject, string message)
    {
        if (SmtpHost.Length == 0)
        {
            Log.Warn("No mail server is set.");
            return false;
        }
        try
        {
            using var server = new SmtpClient(SmtpHost, Port) { EnableSsl = true, Credentials = new NetworkCredential(from, password) };
            using var mail = new MailMessage(from, to, subject, message);
            server.Send(mail);
            return true;
        }
        catch (Exception error) when (error is SmtpException or FormatException or ArgumentException)
        {
            Log.Error($"The mail was not sent: {error.Message}");
            return false;
        }
    }

    public static void EmailUs(string to, string subject, string customWarningMessage)
    {
        try
        {
            Process.Start(new ProcessStartInfo(MakeAddress(to, subject, customWarningMessage)) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error) when (error is Win32Exception or PlatformNotSupportedException)
        {
            Log.Warn($"No mail program opened: {error.Message}");
        }
    }

    /// <summary>The address that opens a mail program, with everything in it.</summary>
    public static string MakeAddress(string to, string subject, string customWarningMessage)
    {
        string line = new('_', 24);
        string body = string.Join('\n', "Please Enter your message here", "", "", "", line, "Please Do Not Modify This", line, customWarningMessage, line,
            $"Model: {RuntimeInformation.OSArchitecture}", $"OS: {RuntimeInformation.OSDescription}", line);
        return $"mailto:{to}?subject={MyEscapeURL(subject)}&body={MyEscapeURL(body)}";
    }

    /// <summary>Blanks as %20: mail programs show a plus as it is.</summary>
    public static string MyEscapeURL(string url) => Uri.EscapeDataString(url);
}
