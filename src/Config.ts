import { settings } from "./settings";

type LogLevel = "NONE" | "ERROR" | "INFO" | "DEBUG";
type ReadonlyTable<Table> = { readonly [Key in keyof Table]: ReadonlyTable<Table[Key]> };

const LOG_LEVEL: LogLevel = "NONE" as LogLevel;

// Times are in milliseconds, file sizes in bytes, image sizes in pixels, and amounts in the currency of the agent's
// balance.
const table = {
  MODE: {
    /** Lets an agent call without a wired headset, after a warning. */
    ALLOW_NO_HEADSET: true,
  },
  LOGGER: {
    ACTION_LOGGER: false,
  },
  LOCATION: {
    ENABLE_HIGH_ACCURACY: true,
    TIMEOUT: 15000,
  },
  API: {
    ROOT_URL: `${settings.apiHost}/api/v1`,
    UPLOAD_URL: `${settings.uploadHost}/api/v1`,
  },
  CORVEX: {
    CONFIG: {
      REQUEST_TIMEOUT: 180000,
      INTERNAL_PING_TIME: 60000,
      AUTO_RECONNECT: true,
      /** 0 means no limit. */
      AUTO_RECONNECT_LIMIT_TRIES: 0,
      AUTO_RECONNECT_INTERVAL_TIME: 5000,
      LOG_LEVEL,
    },
    AUTHENTICATION: {
      APP_ID: settings.corvexAppId,
      PUBLIC_KEY: settings.corvexPublicKey,
      NAMESPACE: "",
    },
  },
  SIP: {
    CONFIG: {
      LOG_LEVEL,
      PROCESS_TIMEOUT: 60000,
      WEB_SOCKET_URL: settings.sipWebSocketUrl,
    },
    ENCRYPT: {
      KEY: settings.sharedKey,
      /** The number of key derivation iterations, if the encrypted password does not specify a positive one. */
      DEFAULT_ITERATIONS: 999,
      METHOD_LENGTH: 256,
    },
  },
  TESSEL: {
    CONFIG: {
      ROOT_URL: `${settings.feedHost}/api`,
      LOG_LEVEL,
    },
  },
  UPLOAD: {
    MAX_IMAGE_WIDTH: 2200,
    MAX_IMAGE_HEIGHT: 2200,
    MAX_IMAGE_SIZE: 20 * 1024 * 1024,
    MAX_VIDEO_SIZE: 150 * 1024 * 1024,
  },
  IMAGE_SIZES: {
    USER_AVATAR: 300,
    TEAM_AVATAR: 300,
  },
  CONTACT: {
    MAX_TRY_GET_TIMES: 3,
    MAX_TRY_START_CALL_TIMES: 5,
    /** START and END are character positions in an encrypted phone number. END is exclusive. */
    ENCRYPT: {
      KEY: settings.sharedKey,
      IV: { START: 0, END: 32 },
      CIPHER_TEXT: { START: 64, END: 88 },
    },
  },
  CALL: {
    /** The minimum speed of the network for a call, in bytes per second. */
    MIN_SPEED: 250000,
    WAIT_TO_ALLOW_CANCEL_WHEN_CONNECTING: 15000,
    WAIT_TO_ALLOW_CANCEL_WHEN_RINGING: 25000,
    IN_CALL_SEND_PING_TIME: 60000,
  },
  USER_KYC: {
    MIN_AGE: 18,
    MAX_AGE: 50,
  },
  WITHDRAW: {
    AMOUNT: {
      MIN: 500000,
      DEVIDE_BY: 50000,
    },
  },
  LEADERBOARD: {
    MAX_LINES: 10,
    MAX_POSITION: 30,
  },
  EXTERNAL_LINKS: {
    KESTREL_INFORMATION: `${settings.pagesHost}/information`,
    USER_GUIDE_USER_MANUAL_VIDEO: `${settings.apiHost}/videos/user_manual_guide_v2.mp4`,
    USER_GUIDE_JOB_SUBSCRIBLE_VIDEO: `${settings.apiHost}/videos/job_subscrible_guide_v2.mp4`,
    USER_GUIDE_JOB_CALL_VIDEO: `${settings.apiHost}/videos/job_call_guide_v2.mp4`,
    APPLICATION_FORM_EXAMPLE_VIDEO: `${settings.apiHost}/videos/example_casting_video_v2.mp4`,
    TEAM_HINT: `${settings.pagesHost}/team/tinh-nang-moi-tren-kestrel-dong-doi`,
    TEST_SPEED_IMAGE: `${settings.speedTestHost}/testspeed/1mb.jpeg`,
    HTTPS_REDIRECT: `${settings.apiHost}/tools/https.php?url=`,
    JOB_TEST_TAKE_PART_1: `${settings.testHost}/main/test/free/`,
    JOB_TEST_TAKE_PART_2: "/take?app_id=1&app_token=",
    JOB_TEST_TAKE_PART_3: "&subscribe_id=",
    JOB_TEST_TAKE_PART_4: "&app_uid=",
  },
};

export const Config: ReadonlyTable<typeof table> = table;
