// What players on Windows open: it starts the game in the folder beside it.
// Whoever opens it inside the zip gets it alone, and learns here what to do.
#:property AssemblyName=Glimmerix
#:property OutputType=WinExe
#:property ApplicationIcon=$(GameIcon)
#:property PublishAot=false
#:property PublishSingleFile=true
#:property PublishTrimmed=true
#:property UseSystemResourceKeys=true
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;

string program = Path.Combine(AppContext.BaseDirectory, "game", "Glimmerix.exe");
if (!File.Exists(program))
{
    Windows.MessageBox(0, UnpackFirst(CultureInfo.CurrentUICulture), "Glimmerix", Windows.Information);
    return 1;
}

using var game = Process.Start(program, args);
Windows.AllowSetForegroundWindow(game.Id);
game.WaitForExit();
return game.ExitCode;

static string UnpackFirst(CultureInfo language) => language.TwoLetterISOLanguageName switch
{
    "ko" => "압축을 먼저 풀어 주세요. 그다음 압축을 푼 폴더에서 Glimmerix를 열어 주세요.",
    "es" => "Primero descomprime el archivo zip. Después abre Glimmerix en la carpeta descomprimida.",
    "pt" => "Primeiro descomprime o ficheiro zip. Depois abre o Glimmerix na pasta descomprimida.",
    // Windows may begin this line on the left: other letters, or a full stop, would stand in the wrong place.
    "ar" => "فك ضغط الملف أولًا، ثم افتح اللعبة من المجلد الناتج",
    "id" => "Ekstrak dulu file zip-nya, lalu buka Glimmerix di folder hasil ekstraknya.",
    "zh" when language.Parent.Name == "zh-Hant" => "請先解壓縮 zip 檔，再從解壓縮後的資料夾開啟 Glimmerix。",
    "zh" => "请先解压 zip 文件，再从解压后的文件夹中打开 Glimmerix。",
    "ja" => "先に zip ファイルを展開してから、展開したフォルダーの Glimmerix を開いてください。",
    "th" => "แตกไฟล์ zip ก่อน แล้วเปิด Glimmerix ในโฟลเดอร์ที่แตกออกมา",
    _ => "Unpack the zip file first. Then open Glimmerix in the unpacked folder.",
};

static partial class Windows
{
    public const uint Information = 0x40;

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    public static partial int MessageBox(nint owner, string text, string title, uint kind);

    /// <summary>Else the game's window might open behind others.</summary>
    [LibraryImport("user32")]
    public static partial int AllowSetForegroundWindow(int process);
}
